// Functions that the client uses and that some browsers lack in which it has to run. Each stands in only where the
// browser has none of its own. The page loads them where `with` is missing, the newest of them.
import 'core-js/modules/es.array.at'
import 'core-js/modules/es.array.find-last'
import 'core-js/modules/es.array.find-last-index'
import 'core-js/modules/es.array.to-reversed'
import 'core-js/modules/es.array.to-sorted'
import 'core-js/modules/es.array.to-spliced'
import 'core-js/modules/es.array.with'
import 'core-js/modules/es.object.has-own'
