import type { plan as planEn } from '../../en/manager/plan.ts'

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
  'plan.contested':
    'Samma inlägg i planen har ändrats någon annanstans. Du ser din egen version, som inte är sparad än.',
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
  'plan.discardRest': 'Kasta resten',
  'plan.discardRestConfirm': 'Vill du kasta resten av planen? Det som redan finns i kalendern blir kvar där.',
  'plan.drafts':
    'Något fattas än: inlägg som inte kan gå ut blev utkast, och vid vart och ett står vad du kan göra.',
  'plan.early': 'Det första inlägget går ut före den här veckan: {day}.',
  'plan.goOn': 'Fortsätt med veckoplanen',
  'plan.mediaHint': 'Förslag på bild',
  'plan.notFound': 'Planen finns inte.',
  'plan.notDecided': 'inte bestämt än',
  'plan.nothingApproved': 'Godkänn minst ett inlägg först.',
  'plan.partlyApplied':
    'Det du godkände finns i kalendern. Resten ligger kvar här, så att du kan bestämma när du vill.',
  'plan.pickMedia': 'Lägg till media',
  'plan.promptBrief':
    'Något särskilt nästa vecka? (evenemang, erbjudanden, teman). Lämna tomt för en vanlig vecka.',
  'plan.skip': 'Hoppa över',
  'plan.skipped': 'hoppas över',
  'plan.status.applied': 'Inlagd',
  'plan.status.proposed': 'Föreslagen',
  'plan.status.rejected': 'Kastad',
  'plan.status.replaced': 'Ersatt av en nyare plan',
  'plan.subtitle':
    'Godkänn, ändra eller hoppa över varje inlägg, lägg till media och lägg sedan in planen. Godkända inlägg schemaläggs; Instagram-inlägg utan media sparas som utkast.',
  'plan.time': 'Tid',
  'plan.title': 'Veckoplan från {week}',
  'plan.tooLate':
    'De här texterna kom för sent och användes inte: inläggen var redan bestämda. Kopiera det du vill behålla.',
  'plan.undecided':
    '{n} inlägg är inte bestämda än. De ligger kvar i planen, så att du kan bestämma om dem senare.',
  'plan.undecided.one':
    '{n} inlägg är inte bestämt än. Det ligger kvar i planen, så att du kan bestämma om det senare.',
  'plan.waiting': 'Vi når inte servern just nu, så planen är inte här än. Den öppnas så fort servern svarar.',
}
