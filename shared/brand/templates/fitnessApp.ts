/*
 * Holds the ready-made voice of a training app as plain data in two languages. The Swedish isn't a
 * word-for-word translation: even the hashtags are chosen per language, such as #homeworkout and
 * #hemmaträning. The types check that both languages exist, not that they say the same, so a
 * change of meaning in one has to be carried over to the other by hand. There are no prompts in
 * square brackets here, so the description reads as finished once `{brand}` is replaced.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * The figures in the example post depend on each other. 40 seconds of work and 20 of rest make a
 * minute for each move, three moves make three minutes a round, and four rounds make the 12
 * minutes of the first paragraph. Whoever changes one figure must change the rest, in both
 * languages. The joined lists keep the order of their arrays, so the four pillars have to stand in
 * the order of the week: Monday, Wednesday, Friday, Sunday.
 */
export const fitnessApp: BrandTemplate = {
  key: 'fitness-app',
  label: { en: 'Training app', sv: 'Träningsapp' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} is a training app that builds a workout out of the minutes you have, wherever you are. You press start, and it tells you what to do.',
      audience:
        'People with full calendars who like to move but not to plan. They have twenty minutes, a mat and a phone, and they scroll fast.',
      voice:
        'Quick, clear and encouraging, like a coach in your ear. We say what to do, for how long and why it is worth it. A joke is welcome as long as it does not cost a second line.',
      doList: [
        'Say how long the workout takes and what is needed for it',
        'Show the move first and explain it in one sentence',
        'Give something to do at once, also to those without the app',
      ],
      dontList: [
        'No calories to burn off',
        'No shame about a broken streak',
        'No names of menus and functions that only we know',
      ],
      pillars: [
        'Monday: three workouts for the week',
        'Wednesday: one move, and the mistake that most people make',
        'Friday: something new in the app, shown in ten seconds',
        'Sunday: somebody who trains with us, in their own words',
      ],
      hashtagSets: '#{brandtag} #homeworkout #trainingapp #quickworkout #workoutanywhere #fitnessapp',
      cta: "Get the app through the link in our bio and start with today's workout.",
      examplePosts: [
        'The meeting was moved. You have 12 minutes.',
        'Squats, push-ups against the desk, and a plank. 40 seconds of each, 20 seconds of rest in between, four rounds.',
        'Changing clothes is optional. Feeling pleased with yourself is not.',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} är en träningsapp som gör ett pass av de minuter du har, var du än är. Du trycker på start, så säger den vad du ska göra.',
      audience:
        'Människor med full kalender som gillar att röra på sig men inte att planera. De har tjugo minuter, en matta och en mobil, och de scrollar snabbt.',
      voice:
        'Snabbt, tydligt och peppande, som en tränare i örat. Vi säger vad du ska göra, hur länge och varför det är värt det. Ett skämt är välkommet så länge det ryms på raden.',
      doList: [
        'Skriv hur långt passet är och vad som behövs',
        'Visa rörelsen först och förklara den i en mening',
        'Ge något att göra direkt, även till den som inte har appen',
      ],
      dontList: [
        'Inga kalorier som ska brännas bort',
        'Ingen skam över en bruten svit',
        'Inga namn på menyer och funktioner som bara vi förstår',
      ],
      pillars: [
        'Måndag: tre pass för veckan',
        'Onsdag: en rörelse och felet som de flesta gör',
        'Fredag: något nytt i appen, visat på tio sekunder',
        'Söndag: någon som tränar med oss berättar själv',
      ],
      hashtagSets: '#{brandtag} #träningsapp #hemmaträning #snabbapass #tränavarsomhelst #träningsglädje',
      cta: 'Hämta appen via länken i vår bio och börja med dagens pass.',
      examplePosts: [
        'Mötet blev flyttat. Du har 12 minuter.',
        'Knäböj, armhävningar mot skrivbordet och planka. 40 sekunder av varje, 20 sekunders vila emellan, fyra varv.',
        'Ombyte är frivilligt. Att känna sig nöjd efteråt är det inte.',
      ],
    }),
  },
}
