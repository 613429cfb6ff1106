import { type ComponentType, createElement, type FunctionComponent, lazy } from 'react'
import { wait } from '../../utils/wait.ts'

const PAUSE_MS = 1000

/** The file of a screen did not come: there is no connection, or a newer build has replaced it. */
export class MissingScreen extends Error {
  /** React remembers a failure for good. Called once that is shown, the next try asks for the file again. */
  readonly forget: () => void

  constructor(cause: unknown, forget: () => void) {
    super('A screen could not be fetched.', { cause })
    this.forget = forget
  }
}

/** A screen that is fetched when it is first opened, to keep the first load small. */
export function onDemand<Props extends object>(
  fetch: () => Promise<ComponentType<Props>>,
): FunctionComponent<Props> {
  const ask = () =>
    lazy(async () => {
      try {
        return { default: await fetch().catch(() => later(fetch)) }
      } catch (error) {
        throw new MissingScreen(error, () => {
          Screen = ask()
        })
      }
    })
  let Screen = ask()
  return (props) => createElement(Screen as ComponentType<Props>, props)
}

async function later<Answer>(action: () => Promise<Answer>): Promise<Answer> {
  await wait(PAUSE_MS)
  return action()
}
