import { buildCommand } from '../../../ai/parseChanges.ts'

/** As in "Undo that", "Go back to the one before" and "The old one was better". */
export const UNDO = buildCommand(
  '(?:undo|revert)(?: .*)?|(?:change|take|go|bring) (?:it |that )?back(?: .*)?|put .* back(?: .*)?|' +
    '(?:i )?(?:liked |prefer(?:red)? )?(?:the )?(?:old|previous|first|last|other|original) (?:one|version|text|ending|draft)(?: was)?(?: (?:much|a lot))?(?: (?:better|nicer|more))?|' +
    '(?:i want|jag vill)(?: to)? (?:have|get|ha) .*(?:back|tillbaka).*|ångra.*|(?:ta|gå|byt|ändra) tillbaka.*|(?:jag )?gillade (?:den |det )?(?:förra|första|gamla).*|' +
    '(?:den|det) (?:förra|gamla|första)(?: \\p{L}+)? var (?:mycket )?bättre',
  () => ({ kind: 'undo' as const }),
)
