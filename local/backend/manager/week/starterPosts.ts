/*
 * Supplies ready-made posts in English and Swedish for a week that needs more to say. Two tables
 * feed one function: texts written for an industry come first, then those that suit any business,
 * so whoever takes from the front gets the specific ones before the general ones. An industry that
 * `findStarter` has nothing for adds no posts, and the general list alone remains. With a known
 * industry such as `gym` the result has 3 + 7 = 10 posts, otherwise 7. The array is new at each
 * call, but the pairs in it are shared with the tables, which is why they are readonly.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { findStarter, type Starters } from '../../../../shared/workspaces/industries.ts'

/**
 * The text must suit every business of the industry, and make sense without a picture. `picture` suggests what a
 * picture could show.
 */
type StarterPost = readonly [text: string, picture: string]

/**
 * Each industry has three posts in each language, in the same order, so that a change to one text
 * is easy to carry over to its counterpart. In a pair the first string is what the public reads,
 * in the voice of the business; the second speaks to the business itself, about its own picture.
 * Both are plain strings, so the compiler can't tell when they are swapped. The texts name no
 * business, price or opening hour, because nothing is filled in afterwards: what stands here is
 * the whole post. `\n\n` makes the blank line that sets the closing question apart.
 */
const BY_INDUSTRY: Starters<readonly StarterPost[]> = {
  salon: {
    en: [
      [
        'Sometimes a few centimetres make all the difference.\n\nWhat would you like to try next?',
        'The same person before and after, in the same light.',
      ],
      [
        'Three questions to ask yourself before a new hairstyle:\n\n1. How much time do you have in the morning?\n2. How does your hair want to fall by itself?\n3. Which picture do you keep coming back to?\n\nBring your answers, and we find the rest together.',
        'Hands at work, close up.',
      ],
      [
        'A small tip for dry lengths: shampoo at the roots, conditioner in the lengths, and a towel that presses instead of rubbing.\n\nWhich is your best tip?',
        'The products that you like best yourselves.',
      ],
    ],
    sv: [
      [
        'Ibland gör några centimeter hela skillnaden.\n\nVad vill du prova nästa gång?',
        'Samma person före och efter, i samma ljus.',
      ],
      [
        'Tre frågor att ställa dig inför en ny frisyr:\n\n1. Hur lång tid har du på morgonen?\n2. Hur vill ditt hår falla av sig självt?\n3. Vilken bild kommer du alltid tillbaka till?\n\nTa med dig svaren, så hittar vi resten tillsammans.',
        'Händer i arbete, på nära håll.',
      ],
      [
        'Ett litet tips för torra längder: schampo i botten, balsam i längderna och en handduk som kramar i stället för att gnugga.\n\nVilket är ditt bästa tips?',
        'Produkterna som ni själva tycker bäst om.',
      ],
    ],
  },
  gym: {
    en: [
      [
        'The hardest exercise is tying your shoes. The rest we do together.\n\nWhen do we see you this week?',
        'A pair of training shoes by the door.',
      ],
      [
        'Back after a break? Start with half of what you think you can manage. Then you will want to come again.\n\nHow do you get going?',
        'Somebody who takes it easy, and smiles.',
      ],
      [
        'Three things for your bag: water, a towel, and somebody to train with.\n\nWho do you bring? Tag them here.',
        'A packed bag from above.',
      ],
    ],
    sv: [
      [
        'Den tyngsta övningen är att knyta skorna. Resten gör vi tillsammans.\n\nNär ses vi i veckan?',
        'Ett par träningsskor vid dörren.',
      ],
      [
        'Tillbaka efter ett uppehåll? Börja med hälften av vad du tror att du klarar. Då vill du komma igen.\n\nHur gör du för att komma i gång?',
        'Någon som tar det lugnt och ler.',
      ],
      [
        'Tre saker till väskan: vatten, en handduk och någon att träna med.\n\nVem tar du med dig? Tagga här.',
        'En packad väska uppifrån.',
      ],
    ],
  },
  restaurant: {
    en: [
      [
        'Which of our dishes do you think about on the way home?\n\nTell us in a comment.',
        'The dish that you are proudest of, in daylight from the window.',
      ],
      [
        'Our day begins long before the first guest comes in.\n\nWhat is the first thing you do in the morning?',
        'The kitchen or the room in the morning.',
      ],
      [
        'Food tastes better in company. Tag somebody you would like to share a table with.',
        'A laid table, or two cups.',
      ],
    ],
    sv: [
      [
        'Vilken av våra rätter tänker du på när du går hem?\n\nBerätta i en kommentar.',
        'Rätten ni är stoltast över, i dagsljus från fönstret.',
      ],
      [
        'Vår dag börjar långt innan den första gästen kliver in.\n\nVad är det första du gör på morgonen?',
        'Köket eller lokalen på morgonen.',
      ],
      [
        'Mat smakar bättre i sällskap. Tagga någon du gärna delar bord med.',
        'Ett dukat bord, eller två koppar.',
      ],
    ],
  },
  coach: {
    en: [
      [
        'If you only did one thing this week, what would it be?\n\nWrite it down, and let the rest wait.',
        'A notebook with one single line in it.',
      ],
      [
        'A small exercise: ten minutes without your phone, and three things on paper that went well lately.\n\nWhat came first?',
        'Your own desk, a cup and a pen.',
      ],
      [
        'How do you begin? Smaller than you think. A step that is almost too easy is one that you take again tomorrow.',
        'You, outdoors, on your way somewhere.',
      ],
    ],
    sv: [
      [
        'Om du bara gjorde en enda sak den här veckan, vad skulle det vara?\n\nSkriv ner den och låt resten vänta.',
        'Ett anteckningsblock med en enda rad.',
      ],
      [
        'En liten övning: tio minuter utan mobil, och tre saker på papper som har gått bra på sistone.\n\nVad kom du på först?',
        'Ditt eget skrivbord, en kopp och en penna.',
      ],
      [
        'Hur börjar man? Mindre än man tror. Ett steg som nästan är för lätt tar du igen i morgon.',
        'Du själv, utomhus, på väg någonstans.',
      ],
    ],
  },
}

/**
 * These seven per language carry the promise of a full week by themselves: for an unknown industry
 * nothing else is returned, so with one fewer, only six days would have a text. The type demands a
 * list for each main language but says nothing about its length, so count when you remove an
 * entry. They follow the industry's own posts; with three of those in front, a week of seven uses
 * only the first four here, and the later ones are seen mostly where the industry is unknown. Keep
 * them free of anything that only one trade could say.
 */
const FOR_ANY_INDUSTRY: Record<MainLanguage, readonly StarterPost[]> = {
  en: [
    [
      'Who of us have you met? Say hello in a comment!',
      'Everybody who works with you, or one of you at work.',
    ],
    [
      'What would you like to see more of here? Tell us in a comment.',
      'Something that you are working on now.',
    ],
    [
      'Thank you to everybody who has found their way to us lately. You make this place what it is.',
      'Your door from the outside, with the lights on.',
    ],
    [
      'What do you think happens behind the scenes here? Guess in a comment.',
      'Something small from today, just as it is.',
    ],
    [
      'Is there something you have always wondered about what we do? Ask, and we answer.',
      'One of you, looking into the camera.',
    ],
    ['Do you know somebody who would like it here? Send them this post.', 'Your favourite corner.'],
    [
      'A reminder for a busy week: you may do something just for yourself, too.',
      'A calm picture with a lot of light.',
    ],
  ],
  sv: [
    [
      'Vem av oss har du träffat? Säg hej i en kommentar!',
      'Alla som jobbar hos er, eller en av er i arbete.',
    ],
    ['Vad vill du se mer av här? Berätta i en kommentar.', 'Något ni håller på med just nu.'],
    [
      'Tack till alla som har hittat hit på sistone. Det är ni som gör det här stället.',
      'Er dörr utifrån, med lamporna tända.',
    ],
    [
      'Vad tror du händer bakom kulisserna här? Gissa i en kommentar.',
      'Något litet från i dag, precis som det är.',
    ],
    [
      'Finns det något du alltid har undrat om det vi gör? Fråga, så svarar vi.',
      'En av er som tittar in i kameran.',
    ],
    ['Känner du någon som skulle trivas här? Skicka inlägget vidare.', 'Ert favorithörn.'],
    [
      'En påminnelse i en full vecka: du får göra något bara för din egen skull också.',
      'En lugn bild med mycket ljus.',
    ],
  ],
}

/** Returns at least seven posts, which is enough for a week. */
export const starterPosts = (industry: unknown, lang: MainLanguage): StarterPost[] => [
  ...(findStarter(BY_INDUSTRY, industry, lang) ?? []),
  ...FOR_ANY_INDUSTRY[lang],
]
