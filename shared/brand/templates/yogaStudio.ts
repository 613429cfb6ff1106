/*
 * Holds the wording for a yoga studio's brand as plain data, once in English and once in Swedish.
 * Each language passes its own texts through `buildTemplateVoice`. Both calls run when the module
 * is loaded, so its importers share one finished object. The two versions say the same things in
 * the same order, down to the weekdays of the pillars, so an edit to one language needs its
 * counterpart in the other.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * `{brand}` and `{brandtag}` are ordinary characters in quoted strings, not parts of a template
 * literal, so they leave this module unreplaced and must keep their exact spelling. The hashtags
 * of a language share one string, separated by spaces, and `{brandtag}` has its "#" outside the
 * braces. The example posts obey the rules listed beside them: they promise no cure, shout no
 * words in capitals and stay short. A new example has to do the same, or the profile would
 * contradict itself.
 */
export const yogaStudio: BrandTemplate = {
  key: 'yoga-studio',
  label: { en: 'Yoga studio', sv: 'Yogastudio' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} is a yoga studio where you can slow down for an hour, whether it is your first class or your five hundredth.',
      audience:
        'People whose days are full and whose shoulders are tense. Many believe that one has to be supple to begin, and are relieved to hear that it is not so.',
      voice:
        'Soft and unhurried, with both feet on the ground. We write the way we teach: simple words, room to breathe, an invitation rather than an order. A name in Sanskrit is followed by what it means.',
      doList: [
        'Invite: rather "if you like" than "you must"',
        'Offer a gentler way into every pose',
        'Say what to bring and when the door opens',
      ],
      dontList: [
        'No promises to cure pain or illness',
        'No poses that are only there to impress',
        'No countdowns, no capital letters, no hurry',
      ],
      pillars: [
        'Monday: a breathing exercise for the week',
        'Wednesday: one pose in three gentle steps',
        "Friday: the weekend's classes, and who teaches them",
        'Sunday: a few lines to rest with',
      ],
      hashtagSets: '#{brandtag} #yoga #yogastudio #yogaforeveryone #breathe #yinyoga',
      cta: 'Find a class that feels right through the link in our bio.',
      examplePosts: [
        'Let your shoulders sink. They were probably closer to your ears than you thought.',
        'Breathe in while you count to four. Breathe out while you count to six. Three times is enough.',
        'That was yoga, right there where you are sitting.',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} är en yogastudio där du får varva ner en timme, vare sig det är din första klass eller din femhundrade.',
      audience:
        'Människor med fulla dagar och spända axlar. Många tror att man måste vara vig för att börja, och blir lättade när de hör att det inte stämmer.',
      voice:
        'Mjukt och utan brådska, med båda fötterna på jorden. Vi skriver som vi undervisar: enkla ord, plats att andas, hellre en inbjudan än en uppmaning. Ett namn på sanskrit följs av vad det betyder.',
      doList: [
        'Bjud in: hellre ”om du vill” än ”du ska”',
        'Visa en mjukare väg in i varje position',
        'Skriv vad man tar med sig och när dörren öppnar',
      ],
      dontList: [
        'Inga löften om att bota smärta eller sjukdom',
        'Inga positioner som bara ska imponera',
        'Ingen nedräkning, inga versaler, ingen stress',
      ],
      pillars: [
        'Måndag: en andningsövning för veckan',
        'Onsdag: en position i tre mjuka steg',
        'Fredag: helgens klasser och vem som håller i dem',
        'Söndag: några rader att vila i',
      ],
      hashtagSets: '#{brandtag} #yoga #yogastudio #yogaföralla #andas #yinyoga',
      cta: 'Hitta en klass som känns rätt via länken i vår bio.',
      examplePosts: [
        'Låt axlarna sjunka. De satt nog närmare öronen än du trodde.',
        'Andas in medan du räknar till fyra. Andas ut medan du räknar till sex. Tre gånger räcker.',
        'Det där var yoga, precis där du sitter.',
      ],
    }),
  },
}
