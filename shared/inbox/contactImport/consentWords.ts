import { headerKey } from './headerKey.ts'

/** Normalised by `headerKey`: "Yes, please" becomes "yesplease". */
export const YES_WORDS =
  'yes y true 1 ja j sant wahr oui vrai si verdadero sim verdadeiro yesplease jatack jagerne jabitte siporfavor simporfavor'
export const NO_WORDS = 'no n false 0 nej falskt nein falsch non faux falso nao'

const SUBSCRIBED_WORDS =
  'prenumererar abonniert bestatigt abonne abonnee confirme suscrito suscrita subscrito subscrita confirmado ' +
  'inscrit inscrite inscrito inscrita ' +
  'aktiv anmald angemeldet actif activo activa ativo ativa'
const UNSUBSCRIBED_WORDS =
  'avregistrerad avanmald abgemeldet abbestellt desabonne desabonnee desinscrit desinscrite baja dadodebaja ' +
  'dadadebaja descadastrado descadastrada inaktiv inactif inactivo inactiva inativo inativa ' +
  'nothanks nejtack neindanke nonmerci nogracias naoobrigado'
const BLOCKED_WORDS = 'studsat sparrad unzustellbar gesperrt injoignable bloqueado bloqueada'

/** The cells of a status column, by their meaning. Normalised by `headerKey`: "Opted out" becomes "optedout". */
export const STATUS_WORDS = {
  subscribed:
    'subscribed subscribe subscriber active optedin optin confirmed confirmedsubscriber singleoptin ' +
    `doubleoptin emailsubscribed x ${SUBSCRIBED_WORDS} ${YES_WORDS}`,
  unsubscribed:
    'unsubscribed unsubscribe optedout optout cancelled canceled inactive deleted removed notsubscribed ' +
    `${NO_WORDS} ${UNSUBSCRIBED_WORDS}`,
  bounced:
    'bounced cleaned hardbounce hardbounced bounce invalid undeliverable blocklisted blacklisted blocked ' +
    `suppressed ${BLOCKED_WORDS}`,
  complained: 'complained complaint spam spamcomplaint spamcomplaints markedasspam junk reportedspam abuse',
  pending:
    'pending unconfirmed notconfirmed nonsubscribed neversubscribed transactional paused needsapproval ' +
    'awaitingconfirmation unknown none',
}

/**
 * Whether a column has only the letters "S" and "N" (sim, não) or "O" and "N" (oui, non). Only then does "S" or "O"
 * mean yes. In other columns, "S" may mean "suppressed", and "O" "opted out".
 */
export function hasSingleLetterAnswers(cells: readonly unknown[]): boolean {
  const letters = new Set(cells.map(headerKey).filter(Boolean))
  return letters.size === 2 && letters.has('n') && (letters.has('s') || letters.has('o'))
}
