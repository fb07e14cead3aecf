/*
 * Builds the files tab of a detail screen and leads from its add button to an upload request. The
 * button opens an action sheet with two sources, the camera screen and the document picker, and
 * both end in the same `upload`. Fetching is apart from that: an effect asks for the list of the
 * same memoized subject that the tab's content and the uploads use.
 */
import { useEffect, useMemo } from 'react'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toastActions } from '@/core/toasts/actions'
import { translate } from '@/localisation/translate'
import { reportError } from '@/platform/crashReports'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { pickDocument } from '@/platform/filePickers'
import type { LocalFile } from '@/platform/localFile.types'
import type { DetailTab } from '@/ui/detail/Detail'
import { FloatingActionButton } from '@/ui/feedback/FloatingActionButton'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useShowing } from '@/ui/kit/useShowing'
import { actionCreators } from './actions'
import { trackTab, trackUpload } from './analytics'
import { LinkedFilesOverview } from './LinkedFilesOverview'
import type { FileSubject } from './types'

/**
 * The files tab of a `Detail`, with its add button; false while the account has no such tab. The files are asked for
 * whenever the screen comes to the front, so that they are there when the tab is pressed.
 */
export function useFilesTab({ type, id }: FileSubject): DetailTab | false {
  const dispatch = useDispatch()
  // Rebuilt from its two parts, so that a caller may pass a new object on each render. With the
  // caller's object among the effect's dependencies, each such render would fetch again.
  const subject = useMemo(() => ({ type, id }), [type, id])
  const hasFiles = useFeatureFlag(FEATURE_FLAG_KEYS.VIEW_CUSTOMER_FILES)
  const showing = useShowing()
  useEffect(() => {
    if (hasFiles && showing) dispatch(actionCreators.fetchFiles.request({ subject }, { keepsPlace: true }))
  }, [dispatch, hasFiles, showing, subject])

  // Called directly for a document and handed to the camera screen as a callback, so tracking and
  // sending stay together whichever source was chosen.
  function upload(files: readonly LocalFile[]) {
    dispatch(trackUpload(subject, files))
    dispatch(actionCreators.uploadFiles.request({ subject, files }))
  }

  const addPictures = () =>
    navigationService.open({ routeName: ROUTES.MODALS_LINKED_FILES_CAMERA, params: { onFilesPicked: upload } })

  async function addDocument() {
    try {
      const file = await pickDocument()
      // A picker that gives no file ends it here: nothing is tracked, sent or shown.
      if (file) upload([file])
    } catch (error) {
      // The sheet's `onPress` drops the promise with `void`, so an error that got past this point
      // would be an unhandled rejection and the user would see nothing.
      reportError(error)
      dispatch(toastActions.showToast({ title: translate('file.open_failed') }))
    }
  }

  const chooseSource = () =>
    showActionSheet({
      title: translate('linked_files.choose_your_file_type'),
      options: [
        { text: translate('linked_files.take_picture'), onPress: addPictures },
        { text: translate('linked_files.upload_document'), onPress: () => void addDocument() },
      ],
      cancelText: translate('linked_files.cancel'),
    })

  // One description for two places: the floating button in the content, and the tab's `action`,
  // which the Android look goes without.
  const add = { icon: icons.add, label: translate('linked_files.addFile'), onPress: chooseSource }
  return (
    hasFiles && {
      id: 'files',
      title: translate('tabs.files'),
      // The button stays while the list scrolls. The frame's own would slide away.
      content: (
        <>
          <LinkedFilesOverview subject={subject} />
          <FloatingActionButton icon={add.icon} accessibilityLabel={add.label} onPress={add.onPress} />
        </>
      ),
      action: isAndroidLook ? undefined : add,
      onPress: () => dispatch(trackTab(subject)),
    }
  )
}
