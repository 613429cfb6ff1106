/** No request of ours lies as deep. Where JSON is far deeper, parsing it takes many seconds. */
const DEEPEST = 500

/** More than the largest requests of ours hold. Millions take seconds as well. */
const MOST_PARTS = 500_000

/** Whether there are too many lists and objects to be parsed, or too deep in each other. */
export function isHeavyJson(json: string): boolean {
  let depth = 0
  let parts = 0
  let isInText = false
  for (let at = 0; at < json.length; at++) {
    const sign = json[at]
    if (isInText && sign === '\\') at++
    else if (sign === '"') isInText = !isInText
    else if (isInText) continue
    else if (sign === '[' || sign === '{') {
      depth++
      parts++
    } else if (sign === ']' || sign === '}') depth--
    if (depth > DEEPEST || parts > MOST_PARTS) return true
  }
  return false
}
