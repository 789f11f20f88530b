/** What the identity provider says about the user. Claims that are not listed here are passed on unchanged. */
export interface UserClaims {
  sub: string;
  email?: string;
  email_verified?: boolean;
  phone_number?: string;
  phone_number_verified?: boolean;
  preferred_username?: string;
  /** The external services with which the user signs in, or this list as a JSON text. */
  identities?: { providerName: string }[] | string;
  /** Seconds since the epoch. */
  exp?: number;
  [claim: string]: unknown;
}

export interface MfaResult {
  success: boolean;
  error?: string;
  message?: string;
  /** The secret and the e-mail address for the authenticator app. Only in the answer to "setup-mfa-totp". */
  secret?: string;
  email?: string;
}

export interface MfaStatus {
  isAuthenticated: boolean;
  mfaEnabled: boolean;
  error?: string;
}

/** What the page tells the desktop process without expecting an answer. */
export interface PageMessages {
  "store-tokens": (webSession: unknown) => void;
  "clear-tokens": () => void;
  /** Answered by the message "app-path". */
  "get-app-path": () => void;
  "open-url-on-web": (address: string) => void;
  "download-file": (address: string) => void;
  "download-file-dl": (file: { url: string; filename: string }) => void;
  "show-notification": (notification: { title: string; body: string }) => void;
}

/** What the page asks the desktop process. */
export interface PageRequests {
  login: () => void;
  logout: () => void;
  /** Whether somebody is signed in. This can be true without a valid token, while the provider is out of reach. */
  "has-session": () => boolean;
  /** Whether a wrong clock is the reason why a session has no valid token. True for some seconds after each attempt. */
  "is-clock-wrong": () => boolean;
  "get-id-token": () => string | null;
  "get-access-token": () => string | null;
  "get-user-claims": () => UserClaims | null;
  "get-platform": () => string;
  "window-minimize": () => void;
  "window-maximize": () => void;
  "window-close": () => void;
  "window-is-maximized": () => boolean;
  "setup-mfa-totp": () => MfaResult;
  "verify-mfa-totp": (code: string) => MfaResult;
  "verify-mfa-signin": (code: string) => MfaResult;
  "check-mfa-status": () => MfaStatus;
  "disable-mfa": () => MfaResult;
  "open-log-folder": () => void;
}

/** What the desktop process tells the page. A message that nobody listens to is lost. */
export interface DesktopMessages {
  /** The stored session of the web sign-in, or null. Sent after each load of the page. */
  tokens: (webSession: unknown) => void;
  "app-path": (folder: string) => void;
  "login-success": (claims: UserClaims) => void;
  "login-failure": (message: string) => void;
  "logged-out": () => void;
  "force-logout": (message: string) => void;
  navigate: (route: string) => void;
  "update-status": (status: string) => void;
  "oauth-init-failure": (message: string) => void;
  "download-complete": (path: string) => void;
  "download-error": (message: string) => void;
}
