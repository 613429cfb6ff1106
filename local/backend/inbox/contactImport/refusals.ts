import type { MainLanguage } from '../../../../shared/locales.ts'

/** Why an import is refused. Don't rename keys such as `notCsv`: functions in `shared/` return them as error codes. */
export const REFUSALS = {
  en: {
    noEmail: 'Email is not switched on for this workspace.',
    gone: 'This import does not exist anymore. Start again.',
    ended: 'This import has ended. Start again.',
    submitted: 'These contacts are already being imported.',

    listGone: 'This list is not there anymore. Show your lists again and pick one.',
    fetching: 'Your contacts are still on their way. Wait a moment.',
    contactsGone: 'These contacts are not here anymore. Get them again.',

    fileMissing: 'The file has not arrived. Choose it again.',
    empty: 'There are no rows in this file. Export your contacts again, as a CSV file with a header row.',
    tooBig: 'The file is larger than 25 MB. Split it into smaller files and import them one at a time.',
    notCsv: 'This is not a CSV file. If it is a spreadsheet, save it as CSV first. Then choose the new file.',
    unclosed: 'A quotation mark in the file never ends. Export your contacts again and choose the new file.',
    tooWide: 'The file has more than 100 columns. Remove the ones you do not need and try again.',
    tooMany: 'The file has too many rows. Split it into smaller files and import them one at a time.',

    chooseAgain: 'Your contact fields have changed. Choose again where each column goes.',
    newTags:
      'There are more than {n} new tags here. If they are notes, choose "New field" for their column, or skip it.',
    no_email: 'Pick the column with the email addresses.',
    two_email: 'Only one column can hold the email address.',
    twice: 'Two columns go into the same place. Change one of them.',
    sensitive: 'A column that looks like passwords or ID numbers cannot be imported. Set it to Skip.',

    unchecked: 'Check the file against your contacts first.',
    fileChanged: 'The file has changed since you checked it. Check it again.',
    how: 'Say how these people agreed to get your emails.',
    howText: 'Tell us in a few words how these people agreed to get your emails.',
    lastEmailed: 'Say when you last emailed this list.',
    spot: 'Some people have no sign-up date. Show how they signed up, or leave them out of your emails.',
    records: 'Write a few words for each person about how they signed up, or leave them out of your emails.',
    tags: 'Use 3 tags at most.',
    tagLength: 'A tag can have 40 characters at most.',
    attested: 'Confirm that these people agreed to get your emails.',
  },
  sv: {
    noEmail: 'Mejlutskick är inte påslaget för arbetsytan.',
    gone: 'Importen finns inte längre. Börja om.',
    ended: 'Importen är avslutad. Börja om.',
    submitted: 'Kontakterna importeras redan.',

    listGone: 'Listan finns inte längre. Visa dina listor igen och välj en.',
    fetching: 'Dina kontakter är fortfarande på väg. Vänta en stund.',
    contactsGone: 'Kontakterna finns inte kvar här. Hämta dem igen.',

    fileMissing: 'Filen har inte kommit fram. Välj den igen.',
    empty:
      'Det finns inga rader i filen. Exportera dina kontakter igen, som en CSV-fil med rubriker på första raden.',
    tooBig: 'Filen är större än 25 MB. Dela upp den i mindre filer och importera dem en i taget.',
    notCsv:
      'Det här är ingen CSV-fil. Är det ett kalkylblad, så spara det som CSV först. Välj sedan den nya filen.',
    unclosed:
      'Ett citattecken i filen avslutas aldrig. Exportera dina kontakter igen och välj den nya filen.',
    tooWide: 'Filen har fler än 100 kolumner. Ta bort dem du inte behöver och försök igen.',
    tooMany: 'Filen har för många rader. Dela upp den i mindre filer och importera dem en i taget.',

    chooseAgain: 'Dina kontaktfält har ändrats. Välj igen var varje kolumn ska hamna.',
    newTags:
      'Det finns fler än {n} nya taggar här. Är de anteckningar? Välj ”Nytt fält” för kolumnen, eller hoppa över den.',
    no_email: 'Välj kolumnen med e-postadresserna.',
    two_email: 'E-postadressen kan bara komma från en kolumn.',
    twice: 'Två kolumner hamnar på samma ställe. Ändra en av dem.',
    sensitive:
      'En kolumn som ser ut att innehålla lösenord eller personnummer går inte att importera. Välj ”Hoppa över” för den.',

    unchecked: 'Kontrollera filen mot dina kontakter först.',
    fileChanged: 'Filen har ändrats sedan du kontrollerade den. Kontrollera den igen.',
    how: 'Berätta hur de här personerna tackade ja till dina mejl.',
    howText: 'Berätta med några ord hur de här personerna tackade ja till dina mejl.',
    lastEmailed: 'Välj när du senast mejlade listan.',
    spot: 'Några personer saknar anmälningsdatum. Visa hur de anmälde sig, eller låt bli att mejla dem.',
    records: 'Skriv med några ord hur var och en anmälde sig, eller låt bli att mejla dem.',
    tags: 'Använd högst 3 taggar.',
    tagLength: 'En tagg får ha högst 40 tecken.',
    attested: 'Bekräfta att de här personerna har tackat ja till dina mejl.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
