import type { MainLanguage } from '../../../shared/locales.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'

/**
 * The key for rate limits that all workspaces of one owner share: the owner's e-mail address. Without a known owner,
 * the workspace has limits of its own.
 */
export const ownerLimitKey = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
): string => accounts.get(parseTextOrEmpty(records.field(workspace, 'ownerUid')))?.email ?? workspace

export const listOwnerAddresses = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
  additionalUid?: unknown,
): { to: string; language: MainLanguage }[] =>
  records.listIn(workspace, 'members').flatMap(({ id, role }) => {
    const isRecipient = role === 'owner' || id === additionalUid
    const to = isRecipient && accounts.get(id)?.email
    return to ? [{ to, language: mainLanguageOf(records, `users/${id}`) }] : []
  })
