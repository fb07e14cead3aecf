/*
 * Shows the stored mail templates for one type and language and asks for them afresh on opening.
 * The request is a dispatched action whose result isn't read here: rows, loading state and error
 * come back through three selectors. A press on a row closes the picker and hands the template's
 * id to `onSelectTemplate`, while cancelling closes it with no callback.
 */
import { useCallback, useLayoutEffect, useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { translate } from '@/localisation/translate'
import { rowEntries } from '@/pickers/generic/entries'
import { ListItem } from '@/pickers/generic/ListItem'
import { PickerFrame } from '@/pickers/generic/PickerFrame'
import { PickerList, useLook } from '@/pickers/generic/PickerList'
import { renderName } from '@/pickers/generic/rows'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import type { SelectEmailTemplateParams } from '@/pickers/params'
import { actionCreators } from '@/records/mailTemplates/actions'
import {
  mailTemplateByTypeAndLanguageSelectorFactory,
  selectErrors,
  selectIsLoading,
} from '@/records/mailTemplates/selectors'
import { Divider } from '@/ui/bars/Divider'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Goes back and hands over a template's id. */
export function SelectEmailTemplateModal({ type, language, onSelectTemplate }: SelectEmailTemplateParams) {
  const dispatch = useDispatch()
  // The factory is called inside `useMemo` so that the selector stays the same function until type
  // or language changes. A new one for each render would lose whatever the last one had
  // remembered.
  const templates = useSelector(
    useMemo(() => mailTemplateByTypeAndLanguageSelectorFactory(type, language), [type, language]),
  )
  const isLoading = useSelector(selectIsLoading)
  const error = useSelector(selectErrors)
  const look = useLook(false)
  const close = useCloseOnce()

  // Serves both as the first request and as the list's retry. Its identity changes with type and
  // language, which makes the effect below ask again for a new pair; without `useCallback` that
  // effect would dispatch after every render.
  const ask = useCallback(() => {
    dispatch(actionCreators.fetchMailTemplatesRequest({ filter: { type, language } }))
  }, [dispatch, language, type])
  // Before the first frame, which would show the stored templates for a moment.
  useLayoutEffect(ask, [ask])

  return (
    <PickerFrame title={translate('templates.select_email_template')} onCancel={() => close()}>
      <Divider wide />
      <LoadingView isLoading={isLoading} spinnerColor={Tints.mint}>
        <Meta numberOfLines={4} style={styles.subtitle}>
          {translate('templates.select_email_template_subtitle')}
        </Meta>
        <Divider wide />
        <PickerList
          look={look}
          tab={{ error, onRetry: ask }}
          entries={rowEntries('template', templates)}
          renderRow={(template, place) => (
            <ListItem
              {...place}
              item={template}
              renderItem={renderName}
              onPress={({ id }) => close({ after: () => onSelectTemplate(id) })}
            />
          )}
        />
      </LoadingView>
    </PickerFrame>
  )
}

const styles = StyleSheet.create({
  subtitle: { margin: 3 * Metrics.gridSize, textAlign: 'center' },
})
