/*
 * Draws a simple portrait as SVG from the number in its address. Nothing is stored: the number
 * alone decides hair, hair length and background, so a cached picture does not go out of date.
 */
import type { Handler } from '../http.ts'

export const PICTURE_PATH = /^\/local\/pictures\/(\d+)\.svg$/

const HAIR = ['#3b2417', '#8a4b22', '#d9a441', '#b03a2e', '#1f1b24', '#c8b7a6']

/** The number selects the hair and the background of the drawn portrait. */
export const samplePortraitUrl = (origin: string, number: number) => `${origin}/local/pictures/${number}.svg`

export function pictureHandler(): Handler {
  return (_request, response, url) => {
    // The path has to match PICTURE_PATH, or the number is NaN and no hair colour is found.
    const number = Number(PICTURE_PATH.exec(url.pathname)?.[1])
    const hair = HAIR[number % HAIR.length]
    // Gives 190, 230, 270 or 310, the height at which the hair ends. Number 7 gets the second hair
    // colour, length 310 and hue 329.
    const length = 190 + (number % 4) * 40
    response.writeHead(200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
    response.end(`<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="0 0 320 320">
      <path fill="hsl(${(number * 47) % 360} 35% 78%)" d="M0 0h320v320H0z"/>
      <path fill="${hair}" d="M78 ${length}V130a82 82 0 0 1 164 0v${length - 130}z"/>
      <path fill="#e8b998" d="M136 190h48v50h-48z"/><ellipse fill="#f0c8a8" cx="160" cy="148" rx="54" ry="64"/>
      <path fill="${hair}" d="M104 140c4-60 108-66 114 0-30-6-56-18-70-38-8 20-24 32-44 38z"/>
      <path fill="#49707f" d="M60 320c6-62 50-86 100-86s94 24 100 86z"/>
      <path fill="none" stroke="#a05a4a" stroke-width="4" stroke-linecap="round" d="M144 180q16 12 32 0"/>
      <circle cx="140" cy="150" r="5"/><circle cx="180" cy="150" r="5"/></svg>`)
  }
}
