import { editorOf, type Operations } from '../call.ts'

export const routines: Operations = {
  managerSaveRoutine(call) {
    editorOf(call)
  },
  managerDeleteRoutine(call) {
    editorOf(call)
  },
  managerRunRoutine(call) {
    editorOf(call)
  },
}
