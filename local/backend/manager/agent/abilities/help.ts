/*
 * Gives fixed answers to requests that the agent does not carry out itself, often by naming the
 * screen or button where the user can do it. TOPICS holds the data: each entry joins the phrases
 * and commands that lead to a subject with its answer in both languages. The map at the end turns
 * every entry into an Ability. At run time the answers look only at the language of the task, so
 * nothing is read, written or shown as a card. A new subject needs a new entry and no new code.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { WHAT_I_DO } from '../smallTalk.ts'
import type { Ability } from '../task.ts'

/** What the agent can't do itself, and where people do it. */
const TOPICS: (Pick<Ability, 'phrases' | 'commands' | 'onlyAnswers'> & {
  /**
   * An Ability has a function here; a topic has plain texts, and the Record type makes the
   * compiler refuse a topic that lacks a language. The commands are pattern sources with limits
   * that must survive an edit. "Wait" counts only at the end of a message, so "wait until Friday"
   * does not match that pattern. "Delete the new post" matches, but "delete the Monday post" does
   * not, because (?!.*day) rules out a text with "day" in it. The Swedish pattern for "inlägget"
   * rules out words with "dag" in the same way. Patterns with \p{L} need the u flag where they are
   * compiled.
   */
  answer: Record<MainLanguage, string>
})[] = [
  {
    onlyAnswers: true,
    phrases: {
      en: [
        'you think*',
        'is it too',
        'is it bit',
        'is it ok',
        'does sound',
        'all same',
        'thinking behind',
        'reckon',
      ],
      sv: [
        'tror du',
        'tycker du',
        'är det inte',
        'är det för',
        'blev det inte',
        'blir det konstigt',
        'låter det',
        'funkar den',
        'stavas',
      ],
    },
    answer: {
      en: 'I cannot judge that, because I have no AI here. Read it as your customers would, and tell me what to change: "shorter", "warmer" or "another version".',
      sv: 'Det kan jag inte bedöma, för här har jag ingen AI. Läs det som dina kunder skulle göra, och säg vad jag ska ändra: ”kortare”, ”varmare” eller ”en annan version”.',
    },
  },
  {
    phrases: {
      en: [
        'cancel it',
        'cancel the',
        'cancel post*',
        'undo',
        'delete post*',
        'remove post*',
        'stop post*',
        'delete it',
        'delete that',
      ],
      sv: [
        'ställ in',
        'avbryt*',
        'ångra*',
        'stoppa*',
        'avboka*',
        'bort schemalägg*',
        'bort inlägg*',
        'radera*',
      ],
    },
    commands: {
      en: [
        "(?:no,? )?(?:wait,? )?(?:don['’]?t|do not) (?:post|publish|send)",
        '(?:bin|scrap|delete|remove|stop|forget) (?:it|this|that)(?: one)?(?: (?:then|please))*(?=\\W*$|,)',
        '(?:hold off|hang on|wait)(?=\\W*$)',
        '(?:bin|scrap|delete|remove) the (?!.*day)(?:\\S+ ){0,3}(?:post|draft)',
      ],
      sv: [
        '(?:nej,? )?(?:vänta,? )?(?:lägg|publicera|skicka) inte',
        '(?:släng|radera|stoppa|glöm|ta bort) (?:det|den)(?=\\W*$|,)',
        '(?:släng|radera|ta bort) (?:utkastet|inlägget)',
        'vänta(?: med (?:det|den).*)?(?=\\W*$)',
        'ta bort (?!\\p{L}*dag)\\p{L}+inlägget',
      ],
    },
    answer: {
      en: 'I take nothing back myself. Open the post: there you can change its text, cancel its schedule or delete it. A draft does not go out.',
      sv: 'Jag tar inte tillbaka något själv. Öppna inlägget: där kan du ändra texten, avbryta schemaläggningen eller ta bort det. Ett utkast går inte ut.',
    },
  },
  {
    phrases: {
      en: ['send email*'],
      sv: ['skicka mejl*'],
    },
    answer: {
      en: 'You send an email yourself: open it, and press Continue.',
      sv: 'Mejl skickar du själv: öppna mejlet och tryck på Fortsätt.',
    },
  },
  {
    phrases: {
      en: ['move post*', 'change post*', 'replace post*', 'publish the post', 'schedule the post'],
      sv: ['flytta inlägg*', 'ändra inlägg*', 'byt* inlägg*', 'publicera inlägget', 'schemalägg inlägget'],
    },
    answer: {
      en: 'Open the post in the calendar or under Posts: there you change its words and its time, and publish it.',
      sv: 'Öppna inlägget i kalendern eller under Inlägg: där ändrar du text och tid och publicerar det.',
    },
  },
  {
    phrases: {
      en: [
        'how picture*',
        'how photo*',
        'what picture*',
        'what photo*',
        'which picture*',
        'which photo*',
        'add picture*',
        'add photo*',
        'post picture*',
        'post photo*',
        'change picture*',
        'change photo*',
        'make picture*',
        'make video*',
        'reel*',
      ],
      sv: [
        'hur bild*',
        'vilken bild*',
        'vilka bild*',
        'upp bild*',
        'lägg* till bild*',
        'byt* bild*',
        'gör* bild*',
        'gör* film*',
        'gör* video*',
        'reel*',
      ],
    },
    answer: {
      en: 'Press Open on the post, then "Choose media". There you can take a picture or a video from the library or upload a new one.',
      sv: 'Tryck på Öppna vid inlägget och sedan på ”Välj media”. Där kan du ta en bild eller en film ur biblioteket eller ladda upp en ny.',
    },
  },
  {
    phrases: { en: ['remind me', 'remind us', 'routine*'], sv: ['påminn mig', 'påminn oss', 'rutin*'] },
    answer: {
      en: 'What I should do again and again is a routine: open "Routines" above, press "Add a routine", and write there what you would say to me here.',
      sv: 'Det jag ska göra om och om igen är en rutin: öppna ”Rutiner” här ovanför, tryck på ”Lägg till en rutin” och skriv där det du skulle säga till mig här.',
    },
  },
  {
    onlyAnswers: true,
    phrases: { en: ['what can you do', 'what do you do'], sv: ['vad kan du', 'vad gör du'] },
    answer: WHAT_I_DO,
  },
  {
    phrases: {
      en: ['why not instagram', 'why no instagram', 'why t instagram'],
      sv: ['varför inte instagram'],
    },
    answer: {
      en: 'Instagram takes a post only with a picture or a video. Open the post and press "Choose media".',
      sv: 'Instagram tar bara emot inlägg med en bild eller en film. Öppna inlägget och tryck på ”Välj media”.',
    },
  },
  {
    phrases: { en: ['save draft*', 'keep draft*'], sv: ['spara utkast*'] },
    answer: {
      en: 'It is saved already. Nothing goes out before you press the button on the card.',
      sv: 'Det är redan sparat. Inget går ut innan du trycker på knappen på kortet.',
    },
  },
  {
    onlyAnswers: true,
    phrases: {
      en: ['who go to', 'who gets', 'who get it', 'when sent'],
      sv: ['vem går till', 'vilka går till', 'vem får', 'vilka får', 'när skickas'],
    },
    answer: {
      en: 'An email goes to nobody before you send it: open it, choose who gets it, and press Continue.',
      sv: 'Ett mejl går inte till någon innan du skickar det: öppna det, välj vilka som får det och tryck på Fortsätt.',
    },
  },
  {
    phrases: { en: ['comment*'], sv: ['kommentar*', 'kommentera*'] },
    answer: {
      en: 'I see no comments. Read and answer them on the channel itself.',
      sv: 'Jag ser inga kommentarer. Läs och svara på dem i själva kanalen.',
    },
  },
  {
    phrases: { en: ['opened', 'open rate'], sv: ['öppnade', 'öppnat'] },
    answer: {
      en: 'The numbers of an email stand in its report: open the email under Campaigns.',
      sv: 'Siffrorna för ett mejl står i dess rapport: öppna mejlet under Utskick.',
    },
  },
  {
    phrases: {
      en: ['translate*', 'in swedish', 'in english'],
      sv: ['översätt*', 'på svenska', 'på engelska'],
    },
    answer: {
      en: 'I cannot translate, because I have no AI here. Open the text and write it in the other language yourself.',
      sv: 'Jag kan inte översätta, för här har jag ingen AI. Öppna texten och skriv den på det andra språket själv.',
    },
  },
  {
    phrases: {
      en: ['followers', 'reach', 'how many likes', 'how doing'],
      sv: ['följare', 'räckvidd*', 'hur många gilla*', 'hur går för oss'],
    },
    answer: {
      en: 'You find your followers and all other numbers under Analytics.',
      sv: 'Följare och alla andra siffror hittar du under Statistik.',
    },
  },
]

/**
 * Takes the texts out of each topic and passes on the rest as it is, so phrases, commands and
 * onlyAnswers reach the Ability unchanged, and a field that a topic leaves out stays absent. The
 * order of TOPICS is kept. Several answers quote labels of the screens, such as "Choose media",
 * "Continue" or "Add a routine", in both languages. If such a label changes, the text here must
 * change with it, or the user looks for a button that does not exist. The answer about what the
 * agent does comes from WHAT_I_DO, so it is edited there.
 */
export const HELP: Ability[] = TOPICS.map(({ answer, ...topic }) => ({
  ...topic,
  // The inner name "answer" is the record of texts taken from the topic, not this function, so
  // there is no recursion. Each function keeps the record of its own topic: for a Swedish task,
  // the topic about comments returns its "sv" text.
  answer: ({ lang }) => ({ text: answer[lang] }),
}))
