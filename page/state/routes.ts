/** Every address of the signed-in page. When an address matches several, `useRouteState` uses the last of them. */
export const routes = {
  dashboard: "/workspaces/:workspaceId/dashboard/:sectionId?",
  nlp: "/workspaces/:workspaceId/nlp/:documentId?",
  answerer: "/workspaces/:workspaceId/answerer/:documentId?",
  rc_training: "/workspaces/:workspaceId/documents/rc/:documentId",
  gn_training: "/workspaces/:workspaceId/documents/:type/:documentId",
  documents: "/workspaces/:workspaceId/documents/:sectionId?",
  chats: "/workspaces/:workspaceId/chats/:chatId?",
  mrc_contents: "/workspaces/:workspaceId/mrc_contents/:documentId?",
  generator: "/workspaces/:workspaceId/generator/:documentId?",
  training: "/workspaces/:workspaceId/training/:sectionId?",
  batch: "/workspaces/:workspaceId/batch/:sectionId?",
  settings: "/workspaces/:workspaceId/settings/:sectionId?/:optId?",
  profile: "/profile/:sectionId?",
  workspaces: "/workspaces",
  admin: "/workspaces/:workspaceId/admin/:sectionId?",
  arena: "/workspaces/:workspaceId/arena/:sectionId?",
  arenaLeaderboard: "/workspaces/:workspaceId/arena_leaderboard",
  pagenotfound: "/pagenotfound",
  accessDenied: "/accessdenied",
  mfaRequired: "/mfa_required",
  landingPage: "/workspaces/:workspaceId",
  error: "/error",
} as const;

export type RouteName = keyof typeof routes;
