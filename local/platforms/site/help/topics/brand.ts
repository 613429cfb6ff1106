/*
 * Offers the help texts on how generated posts sound and look: voice, language of the posts, and
 * colours, font and logo. The first two sections lead to `settings/brand` and the third to
 * `settings/look`, and all three are marked for the `editor` role. The module is a plain typed
 * constant without logic or state that changes.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * `language` separates two settings that are easily mixed up: the language of the posts is chosen
 * once under *Brand voice*, while the language of the buttons belongs to each person, as the
 * account topic also explains. A team can thus write in Swedish while one member uses English
 * buttons. The English keywords for `look` list both `colours` and `colors`, so either spelling is
 * present. The answer there promises the brand kit for pictures made from then on and says nothing
 * of earlier ones.
 */
export const brand: HelpTopic = {
  title: { en: 'Your brand', sv: 'Ert varumärke' },
  screens: ['settings'],
  sections: [
    {
      id: 'voice',
      leadsTo: ['settings/brand'],
      role: 'editor',
      en: {
        question: 'How do I make the AI sound like us?',
        answer:
          'Fill in *Brand voice* in *Settings*. The quickest way is *Fill from my website* or *Fill from my posts*: you get a whole draft to read through. Two or three posts that sound just right help more than anything else.',
        keywords: 'brand voice tone style ai write sound like me texts profile',
      },
      sv: {
        question: 'Hur får jag AI att låta som vi?',
        answer:
          'Fyll i *Tonläge* i *Inställningar*. Snabbast är *Fyll i från webbplatsen* eller *Fyll i från mina inlägg*: då får du ett helt utkast att läsa igenom. Två eller tre inlägg som låter precis rätt hjälper mer än allt annat.',
        keywords: 'tonläge röst ton stil ai skriva låta som texter profil varumärke',
      },
    },
    {
      id: 'language',
      leadsTo: ['settings/brand'],
      role: 'editor',
      en: {
        question: 'Which language are my posts written in?',
        answer:
          'The one that you choose at the top of *Brand voice*. It is not the language of the buttons: that one each person sets under *Account*.',
        keywords: 'language swedish english posts drafts translate written',
      },
      sv: {
        question: 'Vilket språk skrivs mina inlägg på?',
        answer:
          'Det som du väljer överst under *Tonläge*. Det är inte samma sak som språket på knapparna: det väljer var och en under *Konto*.',
        keywords: 'språk svenska engelska inlägg utkast översätta skrivs',
      },
    },
    {
      id: 'look',
      leadsTo: ['settings/look'],
      role: 'editor',
      en: {
        question: 'Where do I set our colours, font and logo?',
        answer:
          'Under *Brand kit* in *Settings*. Press *Read my website* to get them from there, or choose them yourself. Pictures that you make from then on begin with them.',
        keywords: 'colours colors font typeface logo palette brand kit look website',
      },
      sv: {
        question: 'Var väljer jag våra färger, vårt typsnitt och vår logga?',
        answer:
          'Under *Grafisk profil* i *Inställningar*. Tryck på *Läs min webbplats* för att hämta dem därifrån, eller välj dem själv. Bilder som du gör sedan börjar med dem.',
        keywords: 'färger färg typsnitt font logga logotyp palett grafisk profil utseende webbplats',
      },
    },
  ],
}
