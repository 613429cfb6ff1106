/** `tokens.css` must have the same values, as `--bm-<name>`. */
export const PALETTE = {
  natt: '#0a1c28',
  djup: '#0f2a3a',
  plan: '#12324a',
  brindle: '#1f6f8b',
  is: '#8fc8dc',
  sol: '#f4b860',
  lingon: '#e0584f',
  mossa: '#5d9a6a',
  ljung: '#8e6fc9',
  frost: '#eef2f1',
  granit: '#4d6272',
} as const
