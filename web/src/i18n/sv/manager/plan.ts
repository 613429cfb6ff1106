/*
 * Swedish text for proposing a week of posts and approving, changing or skipping each one before
 * the plan is put in the calendar. Choices made on the page take effect only once the plan is
 * applied, which is why notApplied warns that leaving loses them. Discarding is worded as creating
 * and scheduling nothing, both in the question and in the message afterwards.
 */
import type { plan as planEn } from '../../en/manager/plan.ts'

/**
 * Both applyConfirm entries are identical on purpose of grammar: "inlägg" has the same form in
 * singular and plural, so 1 and 5 both fit "Skapa {n} inlägg", yet the key type still demands each
 * key. Day keys are in alphabetical order, starting with friday, so week order can't be taken from
 * the order of this object. Status words agree with the common-gender "plan" ("Inlagd",
 * "Föreslagen", "Kastad"). The subtitle states an exception that must stay: approved posts are
 * scheduled, but Instagram posts without media are saved as drafts.
 */
export const plan: Record<keyof typeof planEn, string> = {
  'plan.applied': 'De godkända inläggen finns i kalendern. De som hoppades över skapades inte.',
  'plan.apply': 'Lägg in {n} godkända',
  'plan.applyConfirm': 'Skapa {n} inlägg av planen?',
  'plan.applyConfirm.one': 'Skapa {n} inlägg av planen?',
  'plan.approve': 'Godkänn',
  'plan.briefGo': 'Föreslå en vecka',
  'plan.briefPlaceholder': 'Till exempel: hösterbjudande på färg, stängt på torsdag',
  'plan.button': 'Planera nästa vecka',
  'plan.buttonHint': 'Få ett förslag på nästa veckas inlägg, som du godkänner ett och ett',
  'plan.day.friday': 'Fredag',
  'plan.day.monday': 'Måndag',
  'plan.day.saturday': 'Lördag',
  'plan.day.sunday': 'Söndag',
  'plan.day.thursday': 'Torsdag',
  'plan.day.tuesday': 'Tisdag',
  'plan.day.wednesday': 'Onsdag',
  'plan.discard': 'Kasta planen',
  'plan.discardConfirm':
    'Vill du kasta veckoplanen? Inget schemaläggs och inga inlägg skapas. Du kan planera veckan på nytt när du vill.',
  'plan.discarded':
    'Planen är kastad. Inget schemalades och inga inlägg skapades. Planera en ny vecka från kalendern när du vill.',
  'plan.mediaHint': 'Förslag på bild',
  'plan.notApplied': 'Det du har valt för veckan gäller inte än. Om du lämnar sidan försvinner det.',
  'plan.notFound': 'Planen finns inte.',
  'plan.nothingApproved': 'Godkänn minst ett inlägg först.',
  'plan.pickMedia': 'Lägg till media',
  'plan.promptBrief':
    'Något särskilt nästa vecka? (evenemang, erbjudanden, teman). Lämna tomt för en vanlig vecka.',
  'plan.skip': 'Hoppa över',
  'plan.status.applied': 'Inlagd',
  'plan.status.proposed': 'Föreslagen',
  'plan.status.rejected': 'Kastad',
  'plan.subtitle':
    'Godkänn, ändra eller hoppa över varje inlägg, lägg till media och lägg sedan in planen. Godkända inlägg schemaläggs; Instagram-inlägg utan media sparas som utkast.',
  'plan.time': 'Tid',
  'plan.title': 'Veckoplan från {week}',
  'plan.waiting': 'Vi når inte servern just nu, så planen är inte här än. Den öppnas så fort servern svarar.',
}
