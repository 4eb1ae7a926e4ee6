import { registerRows, registerViews } from '../framework/views'
import { AgreementExplainPanel } from './agreement/AgreementExplainPanel'
import { AppAgreementPanel } from './agreement/AppAgreementPanel'
import { AppLogin } from './login/AppLogin'
import { AppPhoneLogin } from './login/AppPhoneLogin'
import { ItemLogin } from './login/ItemLogin'
import { AppSinglePrompt } from './panels/AppSinglePrompt'
import { AppVersionUpdate } from './panels/AppVersionUpdate'
import { AgeIcon, LoadingBottom, Logo } from './start/backdrops'
import { HealthNotice } from './start/HealthNotice'
import { Loading } from './start/Loading'
import { Login } from './start/Login'
import { NoticePanel } from './start/NoticePanel'
import { VersionIcon } from './start/VersionIcon'

// the start-up
registerViews({ Logo, LoadingBottom, Loading, Login, VersionIcon, AgeIcon, NoticePanel, AppVersionUpdate })

// documents and sign-in
registerViews({ AppAgreementPanel, AgreementExplainPanel, AppSinglePrompt, AppLogin, AppPhoneLogin })

// embedded by layouts
registerRows(HealthNotice, ItemLogin)
