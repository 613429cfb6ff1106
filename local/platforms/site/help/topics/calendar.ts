/*
 * Carries the help texts for planning posts: adding one, moving it, having a week proposed,
 * finding drafts and understanding the time zone. The same topic serves two screens, `calendar`
 * and `plans`. Sections point onward to where the work continues, for example `compose` for a new
 * post and `queue` for drafts. Nothing is computed in the module; the rules on times and approval
 * are statements about the product, given once per language.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Two answers treat time differently, and both must stay true. Dragging a post keeps its time of
 * day, so 10:00 on Tuesday becomes 10:00 on Thursday. Changing the time zone keeps the moment
 * instead: a post set for 10:00 in Stockholm goes out at 09:00 once the workspace is on London
 * time. `move` has no `leadsTo`, since the dragging happens in the calendar itself. In `drafts`
 * the `leadsTo` comes after the texts, which makes no difference because properties are read by
 * name. For a proposed week, approving five posts out of seven schedules five.
 */
export const calendar: HelpTopic = {
  title: { en: 'Calendar', sv: 'Kalender' },
  screens: ['calendar', 'plans'],
  sections: [
    {
      id: 'new-post',
      leadsTo: ['compose'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I plan a post?',
        answer:
          'Press the plus on the day when it should go out. Pick your channels, write the text, and press *Schedule*. The post then stands on its day, and goes out by itself.',
        keywords: 'schedule create add new post day',
      },
      sv: {
        question: 'Hur planerar jag ett inlägg?',
        answer:
          'Tryck på plustecknet på dagen då det ska gå ut. Välj kanaler, skriv texten och tryck på *Schemalägg*. Sedan står inlägget på sin dag och går ut av sig självt.',
        keywords: 'schemalägga skapa lägga till nytt inlägg dag',
      },
    },
    {
      id: 'move',
      role: 'editor',
      en: {
        question: 'How do I move a post to another day?',
        answer:
          'On a computer, drag it to the other day. It keeps its time of day. On a phone, open the post, change the time under *Publish at*, and press *Schedule*.',
        keywords: 'drag reschedule change date time later earlier postpone',
      },
      sv: {
        question: 'Hur flyttar jag ett inlägg till en annan dag?',
        answer:
          'Dra det till den andra dagen, om du sitter vid en dator. Klockslaget följer med. I telefonen öppnar du inlägget, ändrar tiden under *Publiceras* och trycker på *Schemalägg*.',
        keywords: 'dra omplanera byta ändra datum tid senare tidigare skjuta upp',
      },
    },
    {
      id: 'plan-a-week',
      leadsTo: ['settings/brand'],
      role: 'editor',
      en: {
        question: 'Can Brindlemark plan a week for me?',
        answer:
          'Yes. Press *Plan next week* and say if anything is special that week. You get a proposal, post by post. Approve, change or skip each one: only what you approve is scheduled.',
        keywords: 'week plan proposal suggest ideas ai whole week',
      },
      sv: {
        question: 'Kan Brindlemark planera en vecka åt mig?',
        answer:
          'Ja. Tryck på *Planera nästa vecka* och berätta om något är speciellt just då. Du får ett förslag, inlägg för inlägg. Godkänn, ändra eller hoppa över vart och ett: bara det du godkänner schemaläggs.',
        keywords: 'veckoplan förslag idéer ai hela veckan',
      },
    },
    {
      id: 'drafts',
      en: {
        question: 'Where are my drafts?',
        answer:
          'Drafts without a date lie below the calendar. All of them, also those with a date, are under *Posts*, in the tab *Drafts*.',
        keywords: 'draft unscheduled unfinished started saved missing find lost post',
      },
      sv: {
        question: 'Var finns mina utkast?',
        answer:
          'Utkast utan datum ligger under kalendern. Alla utkast, även de med datum, finns under *Inlägg*, på fliken *Utkast*.',
        keywords: 'sparat påbörjat började saknas hitta borta utan datum inlägg',
      },
      leadsTo: ['queue'],
    },
    {
      id: 'time-zone',
      leadsTo: ['settings'],
      en: {
        question: 'Which time zone does the calendar use?',
        answer:
          'That of your workspace. It stands below the title of the calendar, and the owner can change it in *Settings*. Posts that are already scheduled still go out at the same moment.',
        keywords: 'clock hour wrong time timezone',
      },
      sv: {
        question: 'Vilken tidszon gäller i kalendern?',
        answer:
          'Arbetsytans. Den står under kalenderns rubrik, och ägaren kan ändra den i *Inställningar*. Inlägg som redan är schemalagda går ändå ut i samma ögonblick.',
        keywords: 'klocka timme fel tid',
      },
    },
  ],
}
