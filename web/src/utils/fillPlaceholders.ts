import { createElement, Fragment, type ReactNode } from 'react'

/**
 * Replaces placeholders such as `{name}` in a translated text by elements. A placeholder that is missing in `nodes`
 * stays as text.
 */
export function fillPlaceholders(text: string, nodes: Record<string, ReactNode>): ReactNode[] {
  return text.split(/(\{\w+\})/).map((piece, index) => {
    const name = /^\{(\w+)\}$/.exec(piece)?.[1]
    const node = name === undefined ? undefined : nodes[name]
    return node === undefined ? piece : createElement(Fragment, { key: index }, node)
  })
}
