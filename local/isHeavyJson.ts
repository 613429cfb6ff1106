/** No valid request is nested this deeply. Parsing JSON with millions of levels takes seconds. */
const MAX_DEPTH = 500

/** The number of arrays and objects. Parsing many millions takes seconds. */
const MAX_PARTS = 500_000

export function isHeavyJson(json: string): boolean {
  let depth = 0
  let parts = 0
  for (let index = 0; index < json.length; index++) {
    const char = json[index]
    if (char === '"') index = findStringEnd(json, index)
    else if (char === '[' || char === '{') {
      depth++
      parts++
    } else if (char === ']' || char === '}') depth--
    if (depth > MAX_DEPTH || parts > MAX_PARTS) return true
  }
  return false
}

function findStringEnd(json: string, begin: number): number {
  let end = json.indexOf('"', begin + 1)
  while (end !== -1 && isEscaped(json, end)) end = json.indexOf('"', end + 1)
  return end === -1 ? json.length : end
}

function isEscaped(json: string, at: number): boolean {
  let before = at - 1
  while (json[before] === '\\') before--
  return (at - before) % 2 === 0
}
