/*
 * Asks before deleting a time record, with the record's description in the question where it has
 * one.
 */
import { translate } from '@/localisation/translate'
import { DeleteButton } from '@/ui/buttons/DeleteButton'

interface DeleteTimeTrackingButtonProps {
  /** The stored one: the question names the record by it. */
  description?: string | null
  onDelete: () => void
  color?: string
}

/**
 * The description is taken out of the props under the name `title`; the rest goes on to
 * `DeleteButton`. Null, undefined and an empty text all lead to the wording without a name.
 */
export const DeleteTimeTrackingButton = ({ description: title, ...button }: DeleteTimeTrackingButtonProps) => (
  <DeleteButton
    text={translate('timetracking.delete')}
    title={title ? translate('alert.delete_time_tracking', { title }) : translate('alert.delete_time_tracking_empty')}
    subTitle={
      title
        ? translate('alert.delete_time_tracking_copy', { title })
        : translate('alert.delete_time_tracking_copy_empty')
    }
    {...button}
  />
)
