/** A browser twin that lacks an export of its file, or gives it another form, does not compile here. */
type Twin<_Device, _Browser extends _Device> = true

/**
 * The check sits in the constraint on the second parameter: each browser module's type must be
 * assignable to that of its device module, so an entry that doesn't fit is an error on its own
 * line. If the browser's updates module lost syncUpdates, only the updates line would fail. Extra
 * exports on the browser side are allowed, and so are functions that take fewer parameters. These
 * are types alone, so no module is loaded by them. A new pair is compared here only once it is
 * listed.
 */
export type Twins = [
  Twin<typeof import('@/platform/crashReports'), typeof import('@/platform/crashReports.web')>,
  Twin<typeof import('@/platform/datePicker'), typeof import('@/platform/datePicker.web')>,
  Twin<typeof import('@/platform/dialogs'), typeof import('@/platform/dialogs.web')>,
  Twin<typeof import('@/platform/focus'), typeof import('@/platform/focus.web')>,
  Twin<typeof import('@/platform/hardwareBack'), typeof import('@/platform/hardwareBack.web')>,
  Twin<typeof import('@/platform/keys'), typeof import('@/platform/keys.web')>,
  Twin<typeof import('@/platform/links'), typeof import('@/platform/links.web')>,
  Twin<typeof import('@/platform/locale'), typeof import('@/platform/locale.web')>,
  Twin<typeof import('@/platform/network'), typeof import('@/platform/network.web')>,
  Twin<typeof import('@/platform/orientation'), typeof import('@/platform/orientation.web')>,
  Twin<typeof import('@/platform/otherPages'), typeof import('@/platform/otherPages.web')>,
  Twin<typeof import('@/platform/PageFrame'), typeof import('@/platform/PageFrame.web')>,
  Twin<typeof import('@/platform/phoneCalls'), typeof import('@/platform/phoneCalls.web')>,
  Twin<typeof import('@/platform/secureStore'), typeof import('@/platform/secureStore.web')>,
  Twin<typeof import('@/platform/signIn'), typeof import('@/platform/signIn.web')>,
  Twin<typeof import('@/platform/splash'), typeof import('@/platform/splash.web')>,
  Twin<typeof import('@/platform/statusBar'), typeof import('@/platform/statusBar.web')>,
  Twin<typeof import('@/platform/updates'), typeof import('@/platform/updates.web')>,
]
