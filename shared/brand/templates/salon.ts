/*
 * Offers hair and beauty salons a voice to start from, in English and Swedish. Both profiles are
 * built by `buildTemplateVoice` as the module loads, so this is finished data without any logic to
 * call. The rules suit this trade only and shouldn't be copied between templates unread: here a
 * before and after is a weekly pillar, while the template for gyms forbids such pictures of
 * bodies. Town and speciality are prompts in square brackets.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * The texts keep to their own rules, and an edit should too. `voice` promises to manage without
 * exclamation marks, and neither the example post nor the `cta` has one. The pillar about before
 * and after relies on the rule in `doList` to ask the customer before a picture is shown, so the
 * two belong together. Where the English speaks "to one reader at a time", the Swedish says "Vi
 * säger du", because Swedish has separate words for one and several readers and English has "you"
 * for both.
 */
export const salon: BrandTemplate = {
  key: 'salon',
  label: { en: 'Hair salon or beauty', sv: 'Frisör eller skönhet' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} is a hair salon in [town] for cuts, colour and care. People come to us for [your speciality], and come back because we take our time.',
      audience:
        'Adults of 25 to 60 who live or work nearby. They want hair that is easy to live with, and somebody who listens before the scissors come out.',
      voice:
        'Warm, personal and sure of the craft, like a friend who happens to know everything about hair. We speak to one reader at a time, explain without jargon and manage without exclamation marks.',
      doList: [
        'Give advice that can be tried at home the same evening',
        'Say what a treatment costs and how long it takes',
        'Name the one of us who did the work',
        'Ask the customer before their picture is shown',
      ],
      dontList: [
        'Never make anybody feel ashamed of their hair',
        'Promise no result that depends on the hair, such as blonde in one visit',
        'No pressure with "last chance"',
      ],
      pillars: [
        'Tuesday: a hair tip to try at home',
        'Thursday: a before and after, and how we did it',
        'Friday: free times next week',
        'Now and then: the people behind the chairs',
      ],
      hashtagSets: '#{brandtag} #hairsalon #haircare #haircut #balayage #hairinspiration',
      cta: 'Book your time through the link in our bio.',
      examplePosts: [
        'Does your colour fade long before your next visit?',
        'Rinse with lukewarm water instead of hot. Heat opens the surface of the hair, and the colour goes down the drain with the shampoo.',
        'Sounds too simple? Try it for two weeks, then look at the lengths in daylight.',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} är en frisörsalong i [ort] där vi klipper, färgar och tar hand om hår. Många kommer till oss för [er specialitet], och kommer tillbaka för att vi tar oss tid.',
      audience:
        'Vuxna mellan 25 och 60 som bor eller jobbar i närheten. De vill ha hår som är lätt att leva med, och en frisör som lyssnar innan saxen kommer fram.',
      voice:
        'Varmt, personligt och tryggt i hantverket, som en vän som råkar kunna allt om hår. Vi säger du, förklarar utan fackord och klarar oss utan utropstecken.',
      doList: [
        'Ge råd som går att prova hemma samma kväll',
        'Skriv vad behandlingen kostar och hur lång tid den tar',
        'Nämn vem av oss som har gjort jobbet',
        'Fråga kunden innan bilden läggs ut',
      ],
      dontList: [
        'Få aldrig någon att skämmas för sitt hår',
        'Lova inget som hänger på håret, som blont på ett enda besök',
        'Stressa ingen med ”sista chansen”',
      ],
      pillars: [
        'Tisdag: ett hårtips att prova hemma',
        'Torsdag: före och efter, och hur vi gjorde',
        'Fredag: lediga tider nästa vecka',
        'Då och då: människorna bakom stolarna',
      ],
      hashtagSets: '#{brandtag} #frisör #hårvård #klippning #balayage #hårinspiration',
      cta: 'Boka din tid via länken i vår bio.',
      examplePosts: [
        'Bleknar färgen långt före nästa besök?',
        'Skölj med ljummet vatten i stället för varmt. Värmen öppnar hårets yta, och då rinner färgen ut med schampot.',
        'Låter det för enkelt? Prova i två veckor och titta sedan på längderna i dagsljus.',
      ],
    }),
  },
}
