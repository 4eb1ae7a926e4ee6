/*
 * Gathers the views, embedded rows and message readers of the account feature in one place.
 * Importing the module is enough to register the views and rows, since those calls run at load
 * time; the readers are instead handed out as an array. A new panel, row or reader group has to be
 * added here as well as in its own folder.
 */
import { registerRows, registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { AgreementExplainPanel } from './agreement/AgreementExplainPanel'
import { AppAgreementPanel } from './agreement/AppAgreementPanel'
import { AppBindPhone } from './binding/AppBindPhone'
import { BindAccountPanel } from './binding/BindAccountPanel'
import { binding } from './binding/messages'
import { AppLogout } from './deletion/AppLogout'
import { AppLogoutSubmit } from './deletion/AppLogoutSubmit'
import { deletion } from './deletion/messages'
import { AppIdentity } from './identity/AppIdentity'
import { AppIndulgePrompt } from './identity/AppIndulgePrompt'
import { identity } from './identity/messages'
import { AppLogin } from './login/AppLogin'
import { AppPhoneLogin } from './login/AppPhoneLogin'
import { ItemLogin } from './login/ItemLogin'
import { signIn } from './login/messages'
import { account } from './messages'
import { AppChangeName } from './panels/AppChangeName'
import { AppExchangeCode } from './panels/AppExchangeCode'
import { AppRenameRepeatConfirm } from './panels/AppRenameRepeatConfirm'
import { AppShare } from './panels/AppShare'
import { AppSinglePrompt } from './panels/AppSinglePrompt'
import { AppVersionUpdate } from './panels/AppVersionUpdate'
import { AuthPanel } from './panels/AuthPanel'
import { AgeIcon } from './start/AgeIcon'
import { HealthNotice } from './start/HealthNotice'
import { Loading } from './start/Loading'
import { LoadingBottom } from './start/LoadingBottom'
import { Login } from './start/Login'
import { Logo } from './start/Logo'
import { NoticePanel } from './start/NoticePanel'
import { VersionIcon } from './start/VersionIcon'

// the start-up
registerViews({ Logo, LoadingBottom, Loading, Login, VersionIcon, AgeIcon, NoticePanel, AppVersionUpdate })

// documents and sign-in
registerViews({ AppAgreementPanel, AgreementExplainPanel, AppSinglePrompt, AppLogin, AppPhoneLogin })

// the player's account
registerViews({ AppIdentity, AppIndulgePrompt, AppLogoutSubmit, AppLogout, BindAccountPanel, AppBindPhone })
// The shorthand makes each class's name its key, so renaming a class here also changes the name it
// is registered under.
registerViews({ AppChangeName, AppRenameRepeatConfirm, AppExchangeCode, AppShare, AuthPanel })

// embedded by layouts
registerRows(HealthNotice, ItemLogin)

/**
 * The five groups share one range of numbers without overlapping: 1011 belongs to signIn, 1012 to
 * identity and 1021 to binding. A new reader needs a number that none of them uses.
 */
export const readers: ReaderGroup[] = [account, signIn, identity, binding, deletion]
