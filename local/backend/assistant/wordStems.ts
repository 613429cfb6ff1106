/** Words that say nothing about what a question is about, in both languages. */
const EMPTY = new Set(
  `a an and any anyone are as at be but by can could did do does for from get go had has have help hello hey hi how i if in
  into is it its just like make may me mine much must my need of off on or our please put should so some somebody someone
  something than thank thanks that the their them then there these they thing this those to up us use want was way we were
  what when where which who whose why will with would you your
  alla allt att av bara behöver blir borde de dem den denna deras det detta din dina ditt du där e eller en er era ert ett
  finns fråga från får få för gick går gör göra ha han har hej hjälp hjälpa hon hur i in jag kan kunde man med men mig
  min mina mitt måste ni nu när någon något några nån och också om oss på sen sig ska skulle snälla som så säga sätt tack till
  var varför vad vara vem vi vill vilka vilken vilket vår våra vårt än är ännu åt`.split(/\s+/),
)

/** English and Swedish endings. What is left need not be a word, only the same for all forms of one. */
const ENDING = /(?:arna|erna|orna|ande|ing|ies|ade|are|ar|er|or|en|et|ed|es|a|e|s|y|(?<=[aeiouyåäö])[nt])$/
const SHORTEST = 3

function stemOf(word: string): string {
  const stem = word.replace(ENDING, '')
  return stem === word || stem.length < SHORTEST ? word : stemOf(stem)
}

/** That something does not work is half of many questions. */
const NEGATION = /\b(?:ca|could|did|do|does|has|is|was|wo|would)n['’]?t\b|\bcannot\b/g

/** What a text is about, so that "replies" finds "reply". */
export function wordStems(text: string): Set<string> {
  const words =
    text
      .toLowerCase()
      .replace(NEGATION, 'not')
      .match(/[\p{L}\p{N}]+/gu) ?? []
  return new Set(words.filter((word) => !EMPTY.has(word)).map(stemOf))
}
