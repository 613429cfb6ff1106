interface GraphicFont {
  family: string
  /** What it looks like, in words. */
  style: string
}

/** The library of fonts for pictures. A setting names one by "g:" and its family. */
export const GRAPHIC_FONTS: readonly GraphicFont[] = [
  { family: 'Inter', style: 'clean sans' },
  { family: 'Montserrat', style: 'geometric sans' },
  { family: 'Poppins', style: 'friendly sans' },
  { family: 'Raleway', style: 'elegant sans' },
  { family: 'Nunito', style: 'rounded sans' },
  { family: 'Oswald', style: 'condensed' },
  { family: 'Bebas Neue', style: 'bold display' },
  { family: 'Anton', style: 'heavy display' },
  { family: 'Playfair Display', style: 'serif display' },
  { family: 'Lora', style: 'serif' },
  { family: 'Merriweather', style: 'serif' },
  { family: 'DM Serif Display', style: 'serif display' },
  { family: 'Dancing Script', style: 'script' },
  { family: 'Pacifico', style: 'script' },
  { family: 'Caveat', style: 'handwriting' },
  { family: 'Space Grotesk', style: 'techy sans' },
]
