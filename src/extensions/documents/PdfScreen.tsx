import { Divider } from '@/ui/bars/Divider'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/ModalHeader'
import type { PdfRequest } from './actions'
import { PdfPages } from './PdfPages'
import { ShareButton } from './ShareButton'
import { usePDF } from './usePDF'

/** The modal that shows one PDF of the service, under its file's name. "Cancel" is there also while it loads. */
export function PdfScreen({ service, id, filename }: PdfRequest) {
  const pdf = usePDF(service, id, filename)
  return (
    <ModalFrame>
      <Header title={filename}>{pdf.file && <ShareButton file={pdf.file} />}</Header>
      <Divider wide light />
      <PdfPages pdf={pdf} />
    </ModalFrame>
  )
}
