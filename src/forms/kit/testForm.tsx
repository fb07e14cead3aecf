/*
 * Draws a form for component tests inside what it needs around it: a Redux store, safe-area
 * metrics and a portal host. `press` and `type` look things up on the shared `screen`, so
 * `renderForm` has to run first. The store it returns lets a test dispatch or read state next to
 * the drawn form.
 */
import { PortalProvider } from '@gorhom/portal'
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement, ReactNode } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'
import { featureFlagsReducer } from '@/core/flags/slice'
import { newUsersReducer } from '@/core/users/slice'
import { areaLevelTwoReducer } from '@/records/areas/slice'
import { companyModuleReducer } from '@/records/companies/slice'
import { contactModuleReducer } from '@/records/contacts/slice'
import { departmentModuleReducer } from '@/records/departments/slice'
import { workTypesReducer } from '@/records/workTypes/slice'

/**
 * Each key becomes the name of a slice of the state, so it has to be the one that selectors read.
 */
const reducer = combineReducers({
  areaLevelTwo: areaLevelTwoReducer,
  companyModule: companyModuleReducer,
  contactModule: contactModuleReducer,
  departmentModule: departmentModuleReducer,
  featureFlags: featureFlagsReducer,
  newUsers: newUsersReducer,
  workTypes: workTypesReducer,
})

/**
 * With initial metrics the provider draws its children at once, without waiting for a native
 * measurement.
 */
const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

/** For tests: draws a form with the slices that fields read, and gives the store. */
export function renderForm(form: ReactElement) {
  // A new store for each call, so no state leaks from one test into the next. It has no middleware
  // and takes plain action objects only.
  const store = legacy_createStore(reducer)
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <PortalProvider>{children}</PortalProvider>
      </SafeAreaProvider>
    </Provider>
  )
  render(form, { wrapper })
  return store
}

/**
 * `getByRole` throws when no button or more than one fits, so a name must be unique on the screen.
 */
export const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }))
export const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
