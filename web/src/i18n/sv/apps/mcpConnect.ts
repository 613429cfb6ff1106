/*
 * Swedish text for the consent screen where an outside app asks to use a workspace; the English
 * table supplies the required keys.
 */
import type { mcpConnect as mcpConnectEn } from '../../en/apps/mcpConnect.ts'

/**
 * {app} is the asking app and {host} the place named in the warning for unknown apps, so they
 * cannot be swapped. mcpConnect.revoke quotes 'Dina nycklar', the title stored as apps.keys.title.
 */
export const mcpConnect: Record<keyof typeof mcpConnectEn, string> = {
  'mcpConnect.title': 'Anslut {app} till Brindlemark',
  'mcpConnect.goesTo': 'Du kommer tillbaka till',
  'mcpConnect.unverified':
    'Brindlemark känner inte till den här appen. Tillåt den bara om du själv startade anslutningen och litar på {host}.',
  'mcpConnect.text': '{app} vill använda en av dina arbetsytor i Brindlemark.',
  'mcpConnect.workspace': 'Arbetsyta',
  'mcpConnect.scope': 'Vad {app} får göra',
  'mcpConnect.noOwned':
    'Bara en arbetsytas ägare kan ansluta appar. Be ägaren ansluta den, eller logga in med kontot som äger arbetsytan.',
  'mcpConnect.revoke':
    'Appen får en egen nyckel. Du ser den under Inställningar, Appar, Dina nycklar och kan ta bort den där när som helst.',
  'mcpConnect.cancel': 'Avbryt',
  'mcpConnect.allow': 'Tillåt',
  'mcpConnect.badRequest': 'Något saknas i den här inloggningslänken. Starta anslutningen igen från appen.',
}
