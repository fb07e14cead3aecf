import { registerRootComponent } from 'expo'

import { Gallery } from './Gallery'

// Build with this file as the package's "main" to look at the parts of the interface without the app around them.
registerRootComponent(Gallery)
