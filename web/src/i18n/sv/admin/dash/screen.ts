/*
 * Swedish texts for the admin dashboard itself: its tabs, number tiles, priorities, the list of
 * things waiting, and the section on what was done automatically. The rule texts spell out in
 * plain words the limits that decide whether something passes by itself or waits for a person, and
 * the limits come in as brace tokens.
 */
import type { screen as screenEn } from '../../../en/admin/dash/screen.ts'

/**
 * Mind the boundaries in the rules: ruleImport says fewer than {n}, ruleCampaign says {n} or
 * fewer. If both limits were 500, an import of 500 people would wait while a first campaign to 500
 * would go out. ruleImport and ruleImportOff describe opposite states and cannot both be true. The
 * 7 days for hidden items are typed into several strings, as is 07:00 for the morning mail, so a
 * changed period means editing each of them.
 */
export const screen: Record<keyof typeof screenEn, string> = {
  'adminDash.intro':
    'Allt som väntar på dig, dina kunder och hur det går för Brindlemark. Mejlet klockan 07:00 varje morgon har samma lista.',
  'adminDash.refresh': 'Uppdatera',
  'adminDash.loading': 'Hämtar översikten',
  'adminDash.partsFailed': 'Några delar gick inte att hämta: {parts}. Resten är aktuellt.',
  'adminDash.updated': 'Uppdaterad {time}',
  'adminDash.does': 'Det här gör knapparna: {text}',
  'adminDash.snooze': 'Dölj i 7 dagar',
  'adminDash.snoozeHint':
    'Tar bort det från listan och morgonmejlet i 7 dagar. Det kommer tillbaka om det finns kvar.',
  'adminDash.hiddenNote': 'Det som är dolt kommer tillbaka efter 7 dagar.',
  'adminDash.tab.todo': 'Behöver dig',
  'adminDash.tab.customers': 'Kunder',
  'adminDash.tab.health': 'Hälsa och kostnader',
  'adminDash.tab.revenue': 'Intäkter',
  'adminDash.tile.waiting': 'Väntar på dig',
  'adminDash.tile.urgent': 'Bråttom',
  'adminDash.tile.paying': 'Betalande kunder',
  'adminDash.tile.mrr': 'MRR',
  'adminDash.tile.failed24': 'Misslyckade inlägg, 24 h',
  'adminDash.tile.aiMonth': 'AI den här månaden',
  'adminDash.priority.urgent': 'Bråttom',
  'adminDash.priority.normal': 'Väntar på dig',
  'adminDash.priority.low': 'När du har tid',
  'adminDash.todo.empty': 'Inget väntar på dig just nu.',
  'adminDash.auto.title': 'Gjort automatiskt',
  'adminDash.auto.empty': 'Inget har gjorts automatiskt de senaste 7 dagarna.',
  'adminDash.auto.rulesTitle': 'Reglerna som Brindlemark följer av sig självt',
  'adminDash.auto.ruleImport':
    'En import från Mailchimp godkänns när den har färre än {n} personer, under {bad} % av adresserna är ogiltiga eller har studsat förut, en människa har godkänt en import från samma arbetsyta förut, och arbetsytan håller sig under {cap} personer som har godkänts automatiskt på 30 dagar. En första import och en stor väntar alltid på dig, för det har vi sagt till AWS.',
  'adminDash.auto.ruleSendingToggle':
    'Om mejl slås av och på igen för en arbetsyta vars utskick öppnades av sig själva, öppnas de igen inom en timme.',
  'adminDash.auto.ruleImportOff':
    'Automatiskt godkännande av importer är avstängt tills våra egna adresskontroller, som vi har lovat AWS, finns. Varje import väntar här på ett klick från dig.',
  'adminDash.auto.ruleCampaign':
    'Ett första utskick till {n} personer eller färre går ut utan granskning. Ett större väntar på dig.',
  'adminDash.auto.by': 'automatiskt',
}
