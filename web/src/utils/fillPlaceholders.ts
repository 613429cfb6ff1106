import { createElement, Fragment, type ReactNode } from 'react'

/** A translated text with elements in its placeholders. One without an element stays as it is written. */
export function fillPlaceholders(text: string, nodes: Record<string, ReactNode>): ReactNode[] {
  return text.split(/(\{\w+\})/).map((piece, index) => {
    const name = /^\{(\w+)\}$/.exec(piece)?.[1]
    const node = name === undefined ? undefined : nodes[name]
    return node === undefined ? piece : createElement(Fragment, { key: index }, node)
  })
}
