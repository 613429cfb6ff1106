/*
 * Swedish texts for managing API keys: choosing a scope, copying a new key the one time it is
 * shown, and revoking it. The scopes widen step by step, from reading, through drafts, to
 * scheduling and publishing.
 */
import type { apikeys as apikeysEn } from '../../en/apps/apikeys.ts'

/**
 * Keys are flat strings in which the dots carry no structure, so 'apikeys.scope.read' can hold a
 * label while 'apikeys.scope.read.text' holds its description. The draft scope promises that a
 * draft made with such a key can never be given a time, a limit that users will rely on when they
 * pick it. claudeCodeHint explains the "-s user" option of the command shown beside it, so the
 * hint has to change if the command does. Revoking takes effect at once, as the question warns.
 */
export const apikeys: Record<keyof typeof apikeysEn, string> = {
  'apikeys.title': 'API-nycklar',
  'apikeys.intro':
    'En nyckel ger en agent (Meta Muse, eller Claude via MCP-servern) eller en integration tillgång till den här arbetsytan. Välj hur mycket den får göra och behandla den som ett lösenord.',
  'apikeys.ownerOnly': 'Bara arbetsytans ägare kan hantera API-nycklar.',
  'apikeys.name': 'Namn',
  'apikeys.namePlaceholder': 'Claude Code på min Mac',
  'apikeys.create': 'Skapa nyckel',
  'apikeys.defaultName': 'API-nyckel',
  'apikeys.scope': 'Vad nyckeln får göra',
  'apikeys.scope.read': 'Bara läsa',
  'apikeys.scope.read.text': 'Kalender, kanaler, varumärkesprofil, media och publiceringslogg. Inget ändras.',
  'apikeys.scope.draft': 'Bara utkast',
  'apikeys.scope.draft.text':
    'Även skapa och ändra utkast och ta tillbaka schemalagda inlägg. Ett utkast som skapas så kan aldrig få en tid, så inget går ut.',
  'apikeys.scope.publish': 'Schemalägga och publicera',
  'apikeys.scope.publish.text': 'Allt, även att ge ett inlägg en tid och publicera direkt.',
  'apikeys.freshTitle': 'Nyckeln ”{name}” är skapad',
  'apikeys.freshText':
    'Den visas bara en gång. Använder du Claude Code kopierar du raden nedan. Nyckeln finns redan i den, och du behöver inte spara något annat.',
  'apikeys.claudeCode': 'Lägg till i Claude Code',
  'apikeys.claudeCodeHint':
    'Klistra in den i en terminal. Den fungerar som den är: nyckeln finns i den och Brindlemark kör servern, så inget installeras. ”-s user” gör att Brindlemark finns i alla mappar. För Cursor, Claude Desktop och andra appar, se hjälpsidan om MCP.',
  'apikeys.onlyKey': 'Behöver du bara nyckeln? (Muse, Zapier, egen kod)',
  'apikeys.done': 'Klart, jag har kopierat den',
  'apikeys.none': 'Inga nycklar än.',
  'apikeys.revoked': 'Återkallad',
  'apikeys.revoke': 'Återkalla',
  'apikeys.revokeConfirm': 'Vill du återkalla ”{name}”? Allt som använder den slutar fungera direkt.',
  'apikeys.lastUsed': 'Användes senast {when}',
  'apikeys.neverUsed': 'Aldrig använd',
  'apikeys.copied': 'Kopierad',
}
