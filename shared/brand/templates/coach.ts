/*
 * Provides a starting voice in English and Swedish for somebody who coaches or creates under their
 * own name. The texts of each language pass through `buildTemplateVoice` once, when the module
 * loads, and come out with their lists joined into plain strings. The passages in square brackets,
 * such as "[your topic]", are worded as prompts to complete; the builder passes them on untouched,
 * just like `{brand}` and `{brandtag}`.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

export const coach: BrandTemplate = {
  key: 'coach',
  label: { en: 'Coach or creator', sv: 'Coach eller kreatör' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} helps [the people you work with] to [what they want to achieve]. I do it through coaching, courses and posts about [your topic].',
      audience:
        'People who [the situation they are in] and dream of [their goal]. They have read enough advice, and need somebody to take the next step with.',
      voice:
        'Calm, curious and personal. I write as "I" and ask more than I preach. I also tell what went wrong for me, and every post leaves one thought or one small thing to do.',
      doList: [
        'Begin with a situation that the reader recognises',
        'Give one step that takes less than ten minutes',
        'End with a question that is easy to answer',
      ],
      dontList: [
        'No promises of quick success or big money',
        "Never tell a client's story without their yes",
        'No buzzwords: write it as you would say it over coffee',
      ],
      pillars: [
        'Monday: a question to take into the week',
        'Wednesday: a mistake of mine, and what I do now',
        'Friday: an answer to something that a follower asked',
      ],
      hashtagSets: '#{brandtag} #coaching #personalgrowth #habits #selfleadership #onestepatatime',
      cta: 'Book a free first call through the link in my bio.',
      examplePosts: [
        'For years I wrote to-do lists with twenty lines.',
        'By evening three were crossed out, and I fell asleep feeling that I had failed. It was the list that was wrong, not me.',
        'Now I write a single line each morning: what would make this a good day? What would yours say?',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} hjälper [dem du jobbar med] att [det de vill uppnå]. Det gör jag genom coachning, kurser och inlägg om [ditt ämne].',
      audience:
        'Människor som [läget de är i] och drömmer om [deras mål]. De har läst tillräckligt många råd och behöver någon att ta nästa steg med.',
      voice:
        'Lugnt, nyfiket och personligt. Jag skriver i jag-form och frågar hellre än predikar. Jag berättar också om det som gick snett för mig, och varje inlägg lämnar en tanke eller en liten sak att göra.',
      doList: [
        'Börja i en situation som läsaren känner igen',
        'Ge ett steg som tar mindre än tio minuter',
        'Sluta med en fråga som är lätt att svara på',
      ],
      dontList: [
        'Inga löften om snabb framgång eller stora pengar',
        'Berätta aldrig en klients historia utan ett ja',
        'Inga modeord: skriv som du skulle säga det över en kaffe',
      ],
      pillars: [
        'Måndag: en fråga att ta med sig in i veckan',
        'Onsdag: ett misstag jag har gjort, och hur jag gör nu',
        'Fredag: svar på något som en följare har undrat',
      ],
      hashtagSets: '#{brandtag} #coachning #personligutveckling #vanor #självledarskap #ettstegitaget',
      cta: 'Boka ett första samtal gratis via länken i min bio.',
      examplePosts: [
        'I flera år skrev jag att göra-listor med tjugo rader.',
        'På kvällen var tre strukna, och jag somnade med känslan av att ha misslyckats. Det var listan som var fel, inte jag.',
        'Nu skriver jag en enda rad varje morgon: vad skulle göra det här till en bra dag? Vad skulle det stå på din?',
      ],
    }),
  },
}
