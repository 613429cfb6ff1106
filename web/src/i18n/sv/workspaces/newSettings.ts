/*
 * Swedish texts that list where a workspace's old name is still used after a change, and a choice
 * to keep it there.
 */
import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'

/**
 * `{names}` in the introduction is one string, even if it holds several names; the lines below
 * take a single `{name}`. `newSettings.oldName.more` closes a shortened list: with 4 left over it
 * reads `och 4 till`. The two address hints promise that old addresses keep working.
 */
export const newSettings: Record<keyof typeof newSettingsEn, string> = {
  'newSettings.support': 'Brindlemarks support',
  'newSettings.oldName.title': 'Det gamla namnet används fortfarande',
  'newSettings.oldName.text':
    '”{names}” står kvar på de här ställena. Öppna dem och ändra namnet. En sida behöver också publiceras igen.',
  'newSettings.oldName.sender': 'Mejlens avsändare',
  'newSettings.oldName.sendingAddress': 'Avsändaradress: {name}',
  'newSettings.oldName.sendingAddressHint': 'Om du byter den når svar på tidigare mejl dig ändå.',
  'newSettings.oldName.pagesAddress': 'Adressen till dina sidor: {name}',
  'newSettings.oldName.pagesAddressHint':
    'Om du byter den leder den gamla ändå dit, även från tryckta koder.',
  'newSettings.oldName.page': 'Sida: {name}',
  'newSettings.oldName.form': 'Anmälningsformulär: {name}',
  'newSettings.oldName.mail': 'Mejl: {name}',
  'newSettings.oldName.flow': 'Autosvar: {name}',
  'newSettings.oldName.reply': 'Sparat svar: {name}',
  'newSettings.oldName.post': 'Inlägg: {name}',
  'newSettings.oldName.voice': 'Tonläge, som nya texter skrivs utifrån',
  'newSettings.oldName.more': 'och {n} till',
  'newSettings.oldName.keep': 'Låt det gamla namnet stå kvar',
}
