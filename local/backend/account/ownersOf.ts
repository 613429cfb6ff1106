import type { MainLanguage } from '../../../shared/locales.ts'
import { plainTextOf } from '../../../shared/stored.ts'
import { languageOf } from '../../language.ts'
import type { Services } from '../../services.ts'

/** What is counted for whoever has a workspace, however many they have. */
export const ownersLimitKey = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
): string => accounts.get(plainTextOf(records.field(workspace, 'ownerUid')))?.email ?? workspace

/** Whom mails reach that the owners of a workspace need, each with their language. Another member may be meant too. */
export const ownersOf = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
  alsoMeant?: unknown,
): { to: string; language: MainLanguage }[] =>
  records.listIn(workspace, 'members').flatMap(({ id, role }) => {
    const isMeant = role === 'owner' || id === alsoMeant
    const to = isMeant && accounts.get(id)?.email
    return to ? [{ to, language: languageOf(records, `users/${id}`) }] : []
  })
