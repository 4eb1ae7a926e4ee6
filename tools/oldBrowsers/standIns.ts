// Stand-ins for functions that the client uses and some supported browsers lack. Each takes effect only where the
// browser has no function of its own. The page loads them in browsers without `with`, the newest of these functions.
import 'core-js/modules/es.array.at'
import 'core-js/modules/es.array.find-last'
import 'core-js/modules/es.array.find-last-index'
import 'core-js/modules/es.array.to-reversed'
import 'core-js/modules/es.array.to-sorted'
import 'core-js/modules/es.array.to-spliced'
import 'core-js/modules/es.array.with'
import 'core-js/modules/es.object.has-own'
