import {
  buildKnownChange,
  IT,
  KNOWN_CHANGES,
  type KnownChange,
  SHORTER,
  WARMER,
} from '../../manager/agent/changes/knownChanges.ts'
import {
  addButton,
  resizeHeading,
  setButtonRadius,
  showLatestPostPhoto,
  showLibraryPhoto,
  showPhotoByName,
} from './blockEdits.ts'
import type { MailEdit } from './editContext.ts'
import { makeIntroFriendlier, makeTextFriendlier, shortenText, toMailEdit } from './textEdits.ts'

// Optional words for the patterns below. Each includes the space after it, so the patterns put none there.
const MUCH = '(?:(?:a bit|a little|slightly|much|even|lite|mycket|ännu|något) )?'
const MAKE =
  '(?:(?:(?:i|we|jag|vi) (?:want|need|vill ha|behöver)|make|give (?:it|me)|use|write|with|have|let|keep|gör|göra|ge (?:det|mig)|använd|skriv|med|ha|håll) )?'
const THE = '(?:(?:the|an?|my|our|all|main|first|en|ett|min|mina|mitt|vår|våra|vårt|alla|den|första) ){0,3}'

/**
 * Matches "bigger heading", "make the heading bigger" and, if "small" is among the `opposites`, "the heading is too
 * small".
 */
const buildPattern = (thing: string, changes: string, opposites = '(?!)') =>
  `${MAKE}${THE}${MUCH}(?:${changes}) (?:${thing})|${MAKE}${THE}(?:${thing}) (?:is |are |to be |är |ska vara )?${MUCH}(?:${changes})|` +
  `${THE}(?:${thing}) (?:is|are|looks?|är|ser) (?:too|för) (?:${opposites})`

const INTRO =
  'intro|introduction|opening|beginning|start|(?:first )?paragraph|inledning(?:en)?|intro(?:t|n)|introduktion(?:en)?|ingress(?:en)?|början|stycket'
const TONE = 'tone|tone of voice|language|wording|ton(?:en)?|tilltal(?:et)?|språk(?:et)?'
const FRIENDLY =
  'warm(?:er)?|friendl(?:y|ier)|nicer|kinder|(?:more|mer) (?:personal|personlig)|varm(?:are)?|vänlig(?:are)?|trevligare'
const HEADING = 'headings?|headlines?|titles?|headers?|(?:huvud|över)?rubrik(?:en|er|erna)?|titel(?:n)?'
const BUTTONS = 'buttons?|button shape|knapp(?:en|ar|arna)?'
const BIGGER = 'bigger|larger|big|large|större|stor|stora'
const SMALLER = 'smaller|mindre'
const ROUND =
  '(?:more )?(?:pill[- ]shaped?|pills?|round(?:ed|er)?|oval)|(?:mer )?(?:runda?|rundare|rundade|avrundade|ovala?|pillerformade)'
const SQUARE = 'square|angular|fyrkantiga?|kantiga?'

const ADD =
  '(?:(?:(?:i|we|jag|vi) (?:want|need|vill ha|behöver)|add|insert|put in|include|create|make|place|lägg till|lägga till|lägg in|sätt in|skapa|infoga|gör|ha med) )?'
// Before the patterns are matched, each quoted text and each URL is replaced by its index, such as `"0"`.
const LABEL =
  '(?: (?:that says|called|saying|with the text|med texten|som säger|som heter))?(?: (?<words>"\\d+"))?'
const LEADS =
  '(?:(?:that |which |som )?(?:leads?|goes|go|links?|linking|leder|går|länkar|med (?:en )?länk) )?(?:to|for|till) '
const SITE =
  '(?:the |our |my |vår |min |er |vårt )?(?:web ?site|site|web ?page|home ?page|webbplats(?:en)?|hemsida(?:n)?|webbsida(?:n)?|sajt(?:en)?|sida(?:n)?)'

const USE = '(?:use|add|insert|show|take|put in|choose|använd|ta|lägg till|lägg in|sätt in|visa|infoga|välj)'
const ADD_MORE = '(?:add|insert|put in|include|lägga? till|lägga? in|sätt in|infoga|ha med)'
const EXCHANGE = '(?:use|show|choose|take|change|swap|replace|använd|ta|visa|välj|byt|byt ut|ändra)'
const SOME =
  '(?:(?:an?|the|one|some|another|other|different|new|nice|more|en|ett|till|annan|annat|ny|nytt|fin|fint|den|det) ){0,3}'
const PHOTO = '(?:photo|picture|image|pic|bild(?:en)?|foto(?:t)?)'
const LATEST = '(?:latest|last|newest|most recent|senaste|sista|nyaste)'

const buildCommand = (pattern: string, edit: MailEdit): KnownChange<MailEdit> =>
  buildKnownChange(true, pattern, () => edit)

/**
 * Requests for a photo by its name, such as "add the photo of the garden". "add" replaces no other photo, but "use"
 * may.
 */
const photoCommands = [ADD_MORE, USE].flatMap((verb) => {
  const buildEdit: KnownChange<MailEdit>['build'] = ({ words = '' }) =>
    showPhotoByName(words.replace(/-$/, ''), { isAdditional: verb === ADD_MORE })
  return [
    `${verb} ${THE}${PHOTO} (?:of|with|called|named|på|av|med|som heter) ${THE}(?<words>[^"]{2,60})`,
    `${verb} ${THE}(?<words>[^" ][^"]{2,60}?) ?(?:photo|picture|image|bilden|bild|fotot|foto)`,
  ].map((says) => buildKnownChange(true, says, buildEdit))
})

/** The first match wins. */
export const MAIL_COMMANDS: KnownChange<MailEdit>[] = [
  buildCommand(
    `${buildPattern(INTRO, 'shorter|briefer|kortare', 'long|lång|långt')}|(?:shorten|cut down|korta|korta ner|korta ned) ${THE}(?:${INTRO})`,
    shortenText(true),
  ),
  buildCommand(SHORTER, shortenText(false)),
  buildCommand(buildPattern(INTRO, FRIENDLY, 'cold|stiff|formal|kall|stel|formell'), makeIntroFriendlier),
  buildCommand(
    `${WARMER}|${MAKE}${IT} (?:sound|feel|låta|kännas) ${MUCH}(?:warmer|friendlier|nicer|varmare|vänligare|trevligare)|${buildPattern(TONE, FRIENDLY, 'cold|stiff|formal|kall|stel|formell')}`,
    makeTextFriendlier,
  ),
  buildCommand(
    `${buildPattern(HEADING, BIGGER, 'small|liten|små')}|(?:enlarge|increase|förstora) ${THE}(?:${HEADING})`,
    resizeHeading(1, true),
  ),
  buildCommand(buildPattern(HEADING, SMALLER, 'big|large|stor|stora'), resizeHeading(-1, true)),
  buildCommand(`${MAKE}(?:${IT} )?${MUCH}(?:${BIGGER})`, resizeHeading(1, false)),
  buildCommand(`${MAKE}(?:${IT} )?${MUCH}(?:${SMALLER})`, resizeHeading(-1, false)),
  buildCommand(buildPattern(BUTTONS, ROUND, SQUARE), setButtonRadius(24)),
  buildCommand(buildPattern(BUTTONS, SQUARE, ROUND), setButtonRadius(0)),
  buildKnownChange(
    true,
    `${ADD}(?:(?:an?|one|another|en|en till) )?(?:new |ny )?(?:link )?(?:button|knapp|länkknapp)${LABEL}(?: ${LEADS}(?:${SITE}|(?<old>"\\d+")))?`,
    ({ words = '', old = '' }) => addButton(words, old),
  ),
  ...[ADD_MORE, USE].map((verb) =>
    buildCommand(
      `${verb} ${THE}${PHOTO} (?:from|of|in|on|från|i|ur|till) ${THE}(?:mitt |vårt |det )?${LATEST} (?:post|inlägg(?:et)?)|` +
        `${verb} ${THE}${LATEST} post(?:['’]s)? ${PHOTO}`,
      showLatestPostPhoto({ isAdditional: verb === ADD_MORE }),
    ),
  ),
  buildCommand(`${ADD_MORE} ${SOME}${PHOTO}`, showLibraryPhoto({ isAdditional: true })),
  buildCommand(
    `${EXCHANGE} ${SOME}${PHOTO}(?: (?:to|for|mot|till) (?:another|a new|en annan|en ny|ett annat)(?: one)?)?`,
    showLibraryPhoto({ isAdditional: false }),
  ),
  ...photoCommands,
  // `KNOWN_CHANGES` are requests to change posts. Those about the text also suit e-mails. Others, such as a new time,
  // count as not understood.
  ...KNOWN_CHANGES.map(
    ({ pattern, isClear, build: buildChange }): KnownChange<MailEdit> => ({
      pattern,
      isClear,
      build(groups) {
        const change = buildChange(groups)
        return change.kind === 'text' || change.kind === 'words' ? toMailEdit(change) : () => undefined
      },
    }),
  ),
]
