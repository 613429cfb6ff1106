/** How lists say yes and no, also those that a spreadsheet has saved. As `headerKey` gives them. */
export const YES_WORDS = 'yes y true 1 ja j sant wahr oui o vrai si s verdadero sim verdadeiro'
export const NO_WORDS = 'no n false 0 nej falskt nein falsch non faux falso nao'

/** How lists call somebody who wants no more e-mails, or whose address takes none, beside the English words. */
export const LEFT_WORDS =
  'avregistrerad avanmald abgemeldet abbestellt desabonne desabonnee desinscrit desinscrite baja dadodebaja ' +
  'descadastrado descadastrada'
export const BLOCKED_WORDS = 'studsat sparrad unzustellbar gesperrt injoignable bloqueado bloqueada'
