/** Parts of the patterns of `MAIL_COMMANDS`, in English and Swedish. */

export const SOME =
  '(?:(?:the|an?|my|our|all|first|second|another|new|nice|more|some|one|en|' +
  'ett|till|annan|annat|ny|nytt|fin|min|mitt|vår|vårt|alla|den|det|extra) )*'
/**
 * Has no group around its alternatives, like the other lists without outer brackets. A pattern
 * must wrap it in `(?:…)`, or the `|` would split the whole pattern.
 */
export const SUBJECT = 'subject(?: line)?|ämne(?:t|srad(?:en)?)?'
export const HEADING = 'headings?|headlines?|titles?|(?:huvud|över)?rubrik(?:en|er|erna)?|titeln?'
export const BUTTON = 'buttons?|knapp(?:en|ar|arna)?'
export const PHOTO = '(?:photos?|pictures?|images?|pics?|bild(?:en|er)?|fotot?)'
export const TEXT = 'texts?|text(?:en|erna)'
export const EMOJI = '(?:emoji|smiley|smilis)\\p{L}*'
export const PARAGRAPH = 'paragraph|section|part|bit|stycket?|delen|biten'
/**
 * The checks for letters on both sides keep out longer words such as "poster".
 */
export const LATEST_POST = '.*(?<!\\p{L})(?:posts?|inlägg(?:et)?)(?!\\p{L}).*'

export const ADD = '(?:add|insert|include|put in|create|lägga? till|lägga? in|sätta? in|infoga|skapa)'
export const WRITE = `(?:${ADD}|write|say|mention|tell|skriva?|säga?|nämna?|berätta)`
export const REPLACE =
  '(?:use|show|choose|take|put|change|swap|replace|använda?|visa|välja?|ta|byta?(?: ut)?|ändra)'
export const REMOVE = '(?:remove|delete|skip|drop|ta bort|radera|skippa|stryk)'

/**
 * A complaint asks for its opposite: "too small" belongs here, and "too big" in `SMALLER`.
 */
export const BIGGER = 'bigger|larger|big|large|enlarge|större|stora?|förstora|(?:too|för) (?:small|liten|små)'
export const SMALLER = 'smaller|small|mindre|liten|små|(?:too|för) (?:big|large|stora?)'
export const AT_THE_END =
  '(?:(?:to|at) the (?:very )?(?:bottom|end)|last|längst ne[rd]|nederst|underst|sist|i slutet|på slutet)'
/**
 * Needs letters after a dot, so a price such as 3.50 is no address. The last check leaves out the
 * punctuation that ends the sentence.
 */
export const URL_PATTERN = '(?:[\\p{L}\\d:/-]+\\.)+\\p{L}{2,}\\S*(?<![.!?])'
/**
 * Names the label and not the button. With `BUTTON` in its place, "make the button round" would
 * write "round" on the button.
 */
export const BUTTON_TEXT =
  `(?:text|label) (?:of|on) ${SOME}button|button(?:['’]s)? (?:text|label)|` +
  'knapp(?:en)?s? ?text(?:en)?|text(?:en)? på knappen'
