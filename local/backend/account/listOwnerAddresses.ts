/*
 * Finds the addresses of a workspace's owners, and of one more person if given, each with the
 * language to write in.
 */
import type { MainLanguage } from '../../../shared/locales.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'

export const listOwnerAddresses = (
  { records, accounts }: Pick<Services, 'records' | 'accounts'>,
  workspace: string,
  additionalUid?: unknown,
): { to: string; language: MainLanguage }[] =>
  records.listIn(workspace, 'members').flatMap(({ id, role }) => {
    // `additionalUid` has an effect only for a member, and an owner isn't listed twice.
    const isRecipient = role === 'owner' || id === additionalUid
    const to = isRecipient && accounts.get(id)?.email
    return to ? [{ to, language: mainLanguageOf(records, `users/${id}`) }] : []
  })
