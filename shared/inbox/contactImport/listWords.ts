import { headerKey } from './headerKey.ts'

/** How lists say yes and no, also those that a spreadsheet has saved. As `headerKey` gives them. */
export const YES_WORDS = 'yes y true 1 ja j sant wahr oui vrai si verdadero sim verdadeiro'
export const NO_WORDS =
  'no n false 0 nej falskt nein falsch non faux falso nao nothanks nejtack neindanke nonmerci nogracias naoobrigado'

/** How lists call people in other languages than English: who wants e-mails, who no longer does, and who gets none. */
export const SUBSCRIBED_WORDS =
  'prenumererar abonniert bestatigt abonne abonnee confirme suscrito suscrita confirmado inscrito inscrita ' +
  'aktiv anmald angemeldet actif activo activa ativo ativa'
export const LEFT_WORDS =
  'avregistrerad avanmald abgemeldet abbestellt desabonne desabonnee desinscrit desinscrite baja dadodebaja ' +
  'dadadebaja descadastrado descadastrada inaktiv inactif inactivo inactiva inativo inativa'
export const BLOCKED_WORDS = 'studsat sparrad unzustellbar gesperrt injoignable bloqueado bloqueada'

/**
 * Whether a column says "S" and "N" for sim and não, or "O" and "N" for oui and non. Beside other letters, these mean
 * "suppressed" and "opted out".
 */
export function answersByLetter(cells: readonly unknown[]): boolean {
  const letters = new Set(cells.map(headerKey).filter(Boolean))
  return letters.size === 2 && letters.has('n') && (letters.has('s') || letters.has('o'))
}
