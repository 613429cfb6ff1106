import type { MainLanguage } from '../../../shared/locales.ts'
import { plainTextOf } from '../../../shared/stored.ts'
import { languageOf } from '../../language.ts'
import type { Services } from '../../services.ts'

/** The key for rate limits that all workspaces of one owner share: the owner's e-mail address. */
export const ownersLimitKey = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
): string => accounts.get(plainTextOf(records.field(workspace, 'ownerUid')))?.email ?? workspace

/** E-mail addresses and languages of a workspace's owners, and of the member with the id `alsoMeant`. */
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
