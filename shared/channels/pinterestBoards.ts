export const PINTEREST_BOARD_NAME_MAX = 50

/** Why an account makes no board: only a new connect gives the permission. */
export const NO_BOARD_PERMISSION = 'pinterest_scope'
