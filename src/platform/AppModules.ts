/** Sign-ins and purchases of the app shell. */
export const AppModules = {
  /** What the sign-in that is under way is for. */
  authticationPass: 'login' as 'login' | 'bind',
}
