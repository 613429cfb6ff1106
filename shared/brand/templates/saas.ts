/*
 * Describes a starting voice for an online tool that is sold as a service, in English and Swedish.
 * Unlike the other templates it also sets a web site, the same for both languages. Everything else
 * takes the same path: `buildTemplateVoice` joins the lists by lines and closes the example post
 * with the call to action. The description has no prompts in square brackets, so `{brand}` is the
 * only thing to replace in it.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * The builder sets an empty `website` first and spreads the given texts after it, so this value
 * wins. A template that leaves the field out keeps the empty one.
 */
const website = 'https://example.com'

/**
 * `{brand}` also occurs in the last paragraph of the example post, not just in the description, so
 * the name has to be replaced in every field; otherwise the braces would be seen in the post.
 * `doList` has four entries and `dontList` three, as the builder expects no certain number.
 * Quotation marks follow the language: the English texts use straight ones, the Swedish texts use
 * ” on both sides. Both fit in single-quoted strings without escaping.
 */
export const saas: BrandTemplate = {
  key: 'saas',
  label: { en: 'Software as a service (SaaS)', sv: 'Programvara som tjänst (SaaS)' },
  profiles: {
    en: buildTemplateVoice({
      website,
      description:
        '{brand} is an online tool that keeps the work of a team in one place. It is ready to use in minutes, with nothing to install.',
      audience:
        'People who run or work in small and medium-sized companies. They compare tools between two meetings, and want to know what it does, what it costs and how soon they can start.',
      voice:
        'Clear, helpful and a little dry. We tell what changes in the working day before we name a feature. We write like a good colleague in support: short answers, no fog, and an honest "not yet" when something is missing.',
      doList: [
        'Begin with the problem, then show how it goes away',
        'Back every claim with a number or a customer who has said it',
        'Show the product as it looks today',
        'Say which plan a feature is in',
      ],
      dontList: [
        'No "revolutionary", "seamless" or "game changer"',
        'Nothing that is not released yet',
        'Never run down a competitor',
      ],
      pillars: [
        'Tuesday: a job done in a minute, step by step',
        'Wednesday: how a customer works, in their own words',
        'Thursday: what is new, and why we built it',
        'Now and then: something we got wrong, and what we changed',
      ],
      hashtagSets: '#{brandtag} #saas #smallbusiness #productivity #teamwork #worksmarter',
      cta: 'Try it for free through the link in our profile.',
      examplePosts: [
        'How many files called "final_new_2" does your team have?',
        'Each copy is a question that somebody has to ask: is this the right one? It takes a minute every time, and nobody counts the minutes.',
        'In {brand} there is one version, and you can see who changed what.',
      ],
    }),
    sv: buildTemplateVoice({
      website,
      description:
        '{brand} är ett verktyg på webben som samlar teamets arbete på ett ställe. Det är igång på några minuter, utan att något behöver installeras.',
      audience:
        'Människor som driver eller jobbar i små och medelstora företag. De jämför verktyg mellan två möten och vill veta vad det gör, vad det kostar och hur snabbt de kommer igång.',
      voice:
        'Tydligt, hjälpsamt och lite torrt. Vi berättar vad som blir annorlunda i arbetsdagen innan vi nämner en funktion. Vi skriver som en bra kollega i supporten: korta svar, inget svammel och ett ärligt ”inte än” när något saknas.',
      doList: [
        'Börja med problemet och visa sedan hur det försvinner',
        'Styrk varje påstående med en siffra eller en kund som har sagt det',
        'Visa produkten som den ser ut i dag',
        'Skriv vilket abonnemang en funktion ingår i',
      ],
      dontList: [
        'Inget ”revolutionerande”, ”sömlöst” eller ”banbrytande”',
        'Inget som inte är släppt än',
        'Tala aldrig illa om en konkurrent',
      ],
      pillars: [
        'Tisdag: ett jobb som går på en minut, steg för steg',
        'Onsdag: så jobbar en kund, med egna ord',
        'Torsdag: det som är nytt, och varför vi byggde det',
        'Då och då: något vi gjorde fel, och vad vi ändrade',
      ],
      hashtagSets: '#{brandtag} #saas #småföretag #produktivitet #samarbete #digitalaverktyg',
      cta: 'Prova gratis via länken i vår profil.',
      examplePosts: [
        'Hur många filer som heter ”slutversion_ny_2” har ert team?',
        'Varje kopia är en fråga som någon måste ställa: är det här rätt version? Det tar en minut varje gång, och ingen räknar minuterna.',
        'I {brand} finns en enda version, och du ser vem som har ändrat vad.',
      ],
    }),
  },
}
