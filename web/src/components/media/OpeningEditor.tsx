import { createPortal } from 'react-dom'
import { Backdrop } from '../ui/Backdrop.tsx'
import { Loading } from '../ui/Loading.tsx'

/** Stands where the picture editor will be in a moment. */
export const OpeningEditor = () =>
  createPortal(
    <Backdrop>
      <Loading />
    </Backdrop>,
    document.body,
  )
