/**
 * The backend understands only English and Swedish. So it translates the changes to an e-mail that the client suggests
 * in other languages.
 */
const SUGGESTIONS: Record<string, string[]> = {
  'Shorter intro': ['Kürzeres Intro', 'Intro plus courte', 'Intro más corta', 'Intro mais curta'],
  'Warmer tone': ['Wärmerer Ton', 'Style plus chaleureux', 'Tono más cercano', 'Tom mais caloroso'],
  'Bigger heading': ['Größere Überschrift', 'Titre plus grand', 'Título más grande', 'Título maior'],
  'Add a button to our website': [
    'Button zu unserer Website hinzufügen',
    'Ajouter un bouton vers notre site web',
    'Añade un botón a nuestra web',
    'Adicione um botão para o nosso site',
  ],
  'Use the photo from my latest post': [
    'Foto aus meinem letzten Beitrag nehmen',
    'Utiliser la photo de ma dernière publication',
    'Usa la foto de mi última publicación',
    'Use a foto do meu último post',
  ],
  'Pill shaped buttons': ['Runde Buttons', 'Boutons très arrondis', 'Botones redondos', 'Botões redondos'],
  'use the latte photo': [
    'nimm das Latte-Foto',
    'avec la photo du latte',
    'usa la foto del latte',
    'use a foto do latte',
  ],
}

/**
 * Turns the table around, so that a translation in lower case leads to its English text: "kürzeres
 * intro" gives "Shorter intro". If two entries had the same translation, the later one would win.
 */
const ENGLISH_TEXTS = new Map(
  Object.entries(SUGGESTIONS).flatMap(([english, others]) =>
    others.map((other) => [other.toLowerCase(), english] as const),
  ),
)

/**
 * Ignores case, outer spaces and repeated spaces, so "  kürzeres   INTRO " is found too. The whole
 * text must match, not a part of it. Anything else comes back exactly as it was given, which lets
 * English and Swedish requests pass through.
 */
export const translateSuggestion = (text: string): string =>
  ENGLISH_TEXTS.get(text.trim().replace(/\s+/g, ' ').toLowerCase()) ?? text
