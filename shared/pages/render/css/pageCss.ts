import type { PageKind } from '../../document/pageDocument.ts'

export const pageCss = (_theme: unknown, _options: { kind?: PageKind } = {}): string => ''
