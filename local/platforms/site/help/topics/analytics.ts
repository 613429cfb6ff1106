/*
 * Supplies the help texts on statistics: where figures come from, why some are absent, when to
 * post, how to get a monthly report and what the rates mean. The module only builds and exports
 * one typed object, and it is up to importers to read it. Each section carries its wording in two
 * languages next to optional hints about where it leads and what it checks. The answers lean on
 * one another: the nightly collection and *Refresh* described in `numbers` are also what fills a
 * new channel in `missing`. A change to that schedule therefore touches both sections, in both
 * languages.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * `checks: ['channels']` stands on the two sections about absent or incoming figures, whose
 * answers depend on the state of the connected accounts. The engagement rate is likes plus
 * comments per 100 followers: 20 on a post with 500 followers gives 4, while 100 with 5,000
 * followers gives 2, so the smaller account did better. It needs a follower count, which `missing`
 * says just three platforms provide. `best-times` states a threshold of two posts at the same
 * time; one post there shows nothing. `report` has no `role`, because its PDF part is not reserved
 * for the owner, unlike *Email me every month*. These figures are plain text and follow no
 * setting.
 */
export const analytics: HelpTopic = {
  title: { en: 'Analytics', sv: 'Statistik' },
  screens: ['analytics'],
  sections: [
    {
      id: 'numbers',
      leadsTo: ['analytics'],
      checks: ['channels'],
      en: {
        question: 'Where do these numbers come from?',
        answer:
          'From the platforms themselves. Brindlemark collects them every night, and at once when you press *Refresh*. Some platforms share only a little: what each one gives stands at its channel.',
        keywords: 'statistics data source followers reach likes update',
      },
      sv: {
        question: 'Var kommer siffrorna ifrån?',
        answer:
          'Från plattformarna själva. Brindlemark hämtar dem varje natt, och direkt när du trycker på *Uppdatera*. En del plattformar delar bara lite: vad var och en ger står vid kanalen.',
        keywords: 'statistik data källa följare räckvidd gillanden uppdatera',
      },
    },
    {
      id: 'missing',
      leadsTo: ['channels'],
      checks: ['channels'],
      en: {
        question: 'Why are followers or other numbers missing?',
        answer:
          'Only Instagram, Facebook and Pinterest tell Brindlemark how many followers you have. A new channel gets its first numbers at night, or when you press *Refresh*. If they have stopped coming, look under *Channels* for an account that asks for *Reconnect*.',
        keywords: 'count zero empty no data statistics likes',
      },
      sv: {
        question: 'Varför saknas följare eller andra siffror?',
        answer:
          'Bara Instagram, Facebook och Pinterest berättar för Brindlemark hur många följare du har. En ny kanal får sina första siffror på natten, eller när du trycker på *Uppdatera*. Har de slutat komma tittar du under *Kanaler* efter ett konto som vill ha *Anslut igen*.',
        keywords: 'antal noll tomt inga data statistik gillanden',
      },
    },
    {
      id: 'best-times',
      leadsTo: ['analytics', 'calendar'],
      en: {
        question: 'When is the best time to post?',
        answer:
          'See *Best times to post*: those are the times at which your own posts got more likes and comments than usual. A time shows there once you have posted at it at least twice.',
        keywords: 'best time hour day when publish weekday',
      },
      sv: {
        question: 'När är det bäst att publicera?',
        answer:
          'Titta under *Bästa tiderna att publicera*: det är tiderna då dina egna inlägg fick fler gillanden och kommentarer än vanligt. En tid syns där när du har publicerat på den minst två gånger.',
        keywords: 'bästa tid tiden klockslag dag när veckodag',
      },
    },
    {
      id: 'report',
      leadsTo: ['analytics'],
      en: {
        question: 'How do I get a monthly report?',
        answer:
          'Choose the month and press *PDF report*, then *Open the report*. The owner of the workspace can also press *Email me every month*: then a link to the last month comes at the start of each new one, to read or to pass on to a client.',
        keywords: 'report pdf month monthly email client download share',
      },
      sv: {
        question: 'Hur får jag en månadsrapport?',
        answer:
          'Välj månad och tryck på *PDF-rapport*, sedan på *Öppna rapporten*. Arbetsytans ägare kan också trycka på *Mejla mig varje månad*: då kommer en länk till den förra månaden i början av varje ny, att läsa eller skicka vidare till en kund.',
        keywords: 'rapport pdf månad månadsvis mejl kund ladda ner dela',
      },
    },
    {
      id: 'engagement-rate',
      en: {
        question: 'What do reach and engagement rate mean?',
        answer:
          'Reach is how many people saw your posts. The engagement rate is how many likes and comments a post gets for every 100 followers: it lets you compare a small account with a big one, and this month with the last.',
        keywords: 'engagement rate percent reach mean explain',
      },
      sv: {
        question: 'Vad betyder räckvidd och engagemang?',
        answer:
          'Räckvidd är hur många som har sett dina inlägg. Engagemang är hur många gillanden och kommentarer ett inlägg får per 100 följare: med det kan du jämföra ett litet konto med ett stort, och den här månaden med den förra.',
        keywords: 'engagemang procent räckvidd betyder förklara',
      },
    },
  ],
}
