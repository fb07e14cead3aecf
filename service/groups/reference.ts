/** The lists that clients load once, at their start. */
import { sortedBy } from '../kit/collection'
import { ids, listOf, where } from '../kit/list'
import { info, method, replyWith, type Group } from '../kit/method'
import { maybe, object, oneOf, optional, text } from '../kit/schema'
import { foldedNames } from '../kit/search'
import { kinds, type RecordOf } from '../records/kinds'

/**
 * Without rules, listOf offers no filters and refuses any sort field, so these lists come in their
 * collection's own order.
 */
export const activityTypes: Group = { list: listOf('activityTypes') }
export const callOutcomes: Group = { list: listOf('callOutcomes') }
export const dealPhases: Group = { list: listOf('dealPhases') }
export const dealSources: Group = { list: listOf('dealSources') }
export const departments: Group = { list: listOf('departments'), info: info('departments') }
export const tags: Group = { list: listOf('tags') }
export const workTypes: Group = { list: listOf('workTypes') }

/**
 * The accepted contexts come from the record's own schema, so the filter and the stored values
 * cannot drift apart.
 */
export const customFieldDefinitions: Group = {
  list: listOf('customFieldDefinitions', {
    filters: {
      ids,
      context: where(
        kinds.customFieldDefinitions.schema.fields.context,
        (context) => (definition: RecordOf<'customFieldDefinitions'>) => definition.context === context,
      ),
    },
  }),
}

/**
 * A template without a department suits every department and passes whatever id is asked for.
 * Asking for null leaves just those templates.
 */
export const documentTemplates: Group = {
  list: listOf('documentTemplates', {
    // Only work orders have any.
    filters: {
      department_id: where(
        maybe(text),
        (id) =>
          ({ department }: RecordOf<'documentTemplates'>) =>
            !department || department.id === id,
      ),
      document_type: where(oneOf('workorder'), () => undefined),
    },
  }),
}

export const mailTemplates: Group = {
  list: listOf('mailTemplates', {
    filters: {
      type: where(text, (type) => (template: RecordOf<'mailTemplates'>) => template.type === type),
      language: where(text, (language) => (template: RecordOf<'mailTemplates'>) => template.language === language),
    },
  }),
}

export const levelTwoAreas: Group = {
  list: method(
    object({ country: optional(maybe(text)), language: optional(text) }),
    ({ country, language }, context) => {
      // The name is replaced in a copy, so the stored area keeps its own. With the name
      // "Antwerpen" and names of { fr: "Anvers" }, "fr" gives "Anvers", while "de" or no language
      // falls back to "Antwerpen".
      const areas = context.store.levelTwoAreas
        .all()
        .filter((area) => area.country === country)
        .map((area) => ({ ...area, name: area.names?.[language as keyof typeof area.names] ?? area.name }))
      // Sorting comes after the renaming, so that the key is worked out from the translated copy
      // and not from the stored area.
      return replyWith('levelTwoAreas', sortedBy(areas, foldedNames), {}, {}, context)
    },
  ),
}
