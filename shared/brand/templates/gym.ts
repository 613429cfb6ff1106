/*
 * Supplies the voice that a gym or fitness studio can start from, in English and Swedish.
 * `buildTemplateVoice` makes both profiles while the module loads, and everybody who imports the
 * template shares that one object. Text for a certain gym therefore belongs in a copy: a change
 * made in place would show up wherever the template is used afterwards. The town and what the gym
 * offers are left as prompts in square brackets, in the wording of each language: "[town]" and
 * "[ort]".
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * The fields have to agree with each other, as together they describe one voice. `voice` says
 * never to talk about how a body looks, `dontList` rules out before and after pictures, and the
 * example post accordingly praises ten minutes of movement and mentions no result. An edit to one
 * should be checked against the others. In `hashtagSets` the "#" stands in the text because the
 * replacement comes without it: with the hashtag "mygym", "#{brandtag} #gym" becomes "#mygym
 * #gym".
 */
export const gym: BrandTemplate = {
  key: 'gym',
  label: { en: 'Gym or fitness studio', sv: 'Gym eller träningsstudio' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} is a gym in [town] with [what you offer, such as classes and free weights]. Beginners and regulars train side by side here, and a coach is never far away.',
      audience:
        'People of 20 to 65 who want to get stronger and have more energy. Many have not trained for years and wonder whether they will fit in. They will.',
      voice:
        'Straight, cheerful and down to earth. Short sentences. We talk about what a body can do, never about how it looks, and cheer as loudly for the first push-up as for the heaviest lift.',
      doList: [
        'Show an easier version of every exercise',
        'Say when a class is, whom it suits and how to book it',
        'Celebrate those who turn up, not only those who set records',
      ],
      dontList: [
        'No before and after pictures of bodies',
        'No guilt about food, holidays or missed sessions',
        'No promises of a result by a certain date',
      ],
      pillars: [
        'Monday: the exercise of the week, in three steps',
        'Wednesday: a member tells how they got started',
        "Friday: next week's classes, and where there is room",
        'Sunday: a few words on rest, sleep or a walk',
      ],
      hashtagSets: '#{brandtag} #gym #strengthtraining #groupfitness #strongertogether #fitnessforall',
      cta: 'Book a free trial class through the link in our bio.',
      examplePosts: [
        'Ten minutes. That is the whole deal.',
        'Put on your shoes and warm up for ten minutes. If your body still says no, go home with a clear conscience.',
        'Most people stay. And whoever leaves has moved for ten minutes more than the sofa had planned.',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} är ett gym i [ort] med [det ni erbjuder, till exempel gruppass och fria vikter]. Här tränar nybörjare och stammisar sida vid sida, och en tränare finns alltid nära.',
      audience:
        'Människor mellan 20 och 65 som vill bli starkare och orka mer. Många har inte tränat på flera år och undrar om de passar in. Det gör de.',
      voice:
        'Rakt, glatt och jordnära. Korta meningar. Vi pratar om vad kroppen kan, aldrig om hur den ser ut, och hejar lika högt på den första armhävningen som på det tyngsta lyftet.',
      doList: [
        'Visa en lättare variant av varje övning',
        'Skriv när passet är, vem det passar och hur man bokar',
        'Fira dem som dyker upp, inte bara dem som slår rekord',
      ],
      dontList: [
        'Inga före- och efterbilder på kroppar',
        'Inget dåligt samvete för mat, semester eller missade pass',
        'Inga löften om resultat till ett visst datum',
      ],
      pillars: [
        'Måndag: veckans övning i tre steg',
        'Onsdag: en medlem berättar hur det började',
        'Fredag: nästa veckas pass och var det finns plats',
        'Söndag: några ord om vila, sömn eller en promenad',
      ],
      hashtagSets: '#{brandtag} #gym #styrketräning #gruppträning #starkaretillsammans #träningsglädje',
      cta: 'Boka ett gratis provpass via länken i vår bio.',
      examplePosts: [
        'Tio minuter. Det är hela överenskommelsen.',
        'Ta på dig skorna och värm upp i tio minuter. Säger kroppen fortfarande nej går du hem med gott samvete.',
        'De flesta stannar. Och den som går hem har rört sig tio minuter mer än soffan hade tänkt sig.',
      ],
    }),
  },
}
