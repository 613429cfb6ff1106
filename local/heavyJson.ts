/** No request of ours lies as deep. Where JSON is far deeper, parsing it takes many seconds. */
const DEEPEST = 500

/** More than the largest requests of ours hold. Millions take seconds as well. */
const MOST_PARTS = 500_000

/** Whether there are too many lists and objects to be parsed, or too deep in each other. */
export function isHeavyJson(json: string): boolean {
  let depth = 0
  let parts = 0
  for (let at = 0; at < json.length; at++) {
    const sign = json[at]
    if (sign === '"') at = endOfText(json, at)
    else if (sign === '[' || sign === '{') {
      depth++
      parts++
    } else if (sign === ']' || sign === '}') depth--
    if (depth > DEEPEST || parts > MOST_PARTS) return true
  }
  return false
}

/** Where the text ends that begins here. Most of a large request is text. */
function endOfText(json: string, begin: number): number {
  let end = json.indexOf('"', begin + 1)
  while (end !== -1 && isEscaped(json, end)) end = json.indexOf('"', end + 1)
  return end === -1 ? json.length : end
}

function isEscaped(json: string, at: number): boolean {
  let before = at - 1
  while (json[before] === '\\') before--
  return (at - before) % 2 === 0
}
