import { type FormApi, getIn } from 'final-form'
import { isRecord, isSame, keysOf } from '@/core/kit/byValue'
import { withCompanions } from '@/records/kit/together'

/**
 * Gives an open form the values of a record that was loaded again, and keeps what the user has changed, together with
 * what belongs to it: who moves the end of a meeting has seen its start. final-form's own `keepDirtyOnReinitialize`
 * forgets the changes of fields that are hidden at that moment, or that no field shows.
 */
export function renewValues<Values extends object>(form: FormApi<Values>, next: Values) {
  const { values, initialValues = {} } = form.getState()
  if (isSame(initialValues, next)) return
  const fields = form.getRegisteredFields()

  // A record whose parts have fields of their own is looked at part by part; a picked record or a list is one value.
  const changedIn = (now: object, before: object, prefix = ''): string[] =>
    keysOf(now, before).flatMap((key) => {
      const name = prefix + key
      const [value, initial]: unknown[] = [getIn(values, name), getIn(initialValues, name)]
      if (isSame(value, initial)) return []
      const hasParts = isRecord(value) && isRecord(initial) && fields.some((field) => field.startsWith(`${name}.`))
      return hasParts ? changedIn(value, initial, `${name}.`) : [name]
    })

  const kept = withCompanions(changedIn(values, initialValues))
  form.batch(() => {
    form.initialize(next)
    for (const name of kept) byName(form).change(name, getIn(values, name))
  })
}

interface FormByName {
  change(name: PropertyKey, value: unknown): void
}

/** final-form takes a path such as "address.city" for a name, though its types know only the first level. */
const byName = (form: FormByName) => form
