import type { ReferenceList } from '@/core/kit/referenceList'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { LoadFailedLine } from './LoadFailedLine'
import { SpinnerRow } from './SpinnerRow'

/** Stands where a list of the account is needed: asks for it again, and says so when that fails. Nothing once it is there. */
export function ListMissing({ list }: { list: ReferenceList }) {
  const { isPending, error, retry } = useReferenceList(list)
  if (isPending) return <SpinnerRow />
  return error ? <LoadFailedLine error={error} onRetry={retry} /> : null
}
