/*
 * Shows status labels, the older kit's labels, extra information lines and status messages,
 * without any state.
 */
import { icons } from '@/common/assets/images'
import { CircleIndicator } from '@/ui/labels/CircleIndicator'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import * as kitLabels from '@/ui/older/kitLabels'
import { StatusLabel, type StatusLabelType } from '@/ui/labels/StatusLabel'
import { StatusMessage } from '@/ui/older/StatusMessage'
import { Example } from './Example'

/**
 * The type rejects an unknown name but does not demand that the list is complete, so a new label
 * type has to be added here by hand. The list is drawn twice, normal and then light and small: 6 +
 * 6 = 12 labels.
 */
const types: StatusLabelType[] = ['aqua', 'mint', 'gold', 'ruby', 'violet', 'neutral']

/**
 * The kit's labels come from a namespace import, so each export of that module must be a component
 * that accepts text as children; its export name is the text shown.
 */
export const Labels = () => (
  <>
    <Example name="StatusLabel" row>
      {types.map((type) => (
        <StatusLabel key={type} type={type} text={`${type} state`} />
      ))}
      {types.map((type) => (
        <StatusLabel key={type} light small type={type} text={`${type} state`} />
      ))}
    </Example>
    <Example name="Labels of the controls kit" row>
      {Object.entries(kitLabels).map(([name, Label]) => (
        <Label key={name}>{name}</Label>
      ))}
      <CircleIndicator />
    </Example>
    <Example name="ExtraInfo">
      <ExtraInfo icon={icons.timerFilledSmall} text="Two hours and a half, of which one on the way to the customer" />
      <ExtraInfo text="Without a picture" />
    </Example>
    <Example name="StatusMessage">
      <StatusMessage text="The contact was saved." />
      <StatusMessage type="warning" text="The contact has no e-mail address." />
      <StatusMessage type="error" text="The contact could not be saved, because its e-mail address is not valid." />
    </Example>
  </>
)
