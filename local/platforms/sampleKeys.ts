/** An API key that opens a sample account, for trying out a connection without the real service. */
export interface SampleKey {
  key: string
  /** The label of the key at /local/keys. */
  about: string
}

export interface SampleKeys {
  name: string
  /** The screen on which the key is entered, such as "Settings, Apps". */
  where: string
  keys: readonly SampleKey[]
}
