/**
 * Translates problem sentences by matching their English text, so a pair stops working when the
 * English sentence is reworded. Sentences without a pair stay in English.
 */
const SWEDISH: [english: RegExp | string, swedish: string][] = [
  [/^Fill in (\[.+\]) in the text\.$/, 'Fyll i $1 i texten.'],
  [
    'Instagram requires at least one image or video.',
    'Instagram kräver minst en bild eller video. Lägg till en.',
  ],
  ['A pin needs an image or a video.', 'En pin behöver en bild eller video. Lägg till en.'],
  ['Pick a board for this pin.', 'Välj en anslagstavla för pinnen.'],
  [
    'A TikTok post needs exactly one video and nothing else.',
    'Ett inlägg på TikTok behöver en video och inget annat. Välj en.',
  ],
  ['Choose who can see the TikTok video.', 'Välj vem som får se TikTok-videon.'],
  ['YouTube requires exactly one video.', 'YouTube kräver en video. Välj en.'],
]

/**
 * Each pair is tried on the result of the one before. "Fill in [date] in the text." becomes "Fyll
 * i [date] i texten."
 */
export const translateProblem = (lang: string, problem: string): string =>
  lang === 'sv'
    ? SWEDISH.reduce((text, [english, swedish]) => text.replace(english, swedish), problem)
    : problem
