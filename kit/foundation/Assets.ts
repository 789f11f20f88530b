import { icons } from "./icons/icons";

/** An address relative to the start of the page, whatever route is open. */
const image = (file: string) => `/${file}`;

/** The one registry of pictures: screens name an icon by its key, never a glyph. */
export const Assets = {
  logo: image("appLogo.png?1j5ou2-"),
  darkLogo: image("appLogoDark.png?1QmeT7S"),
  social: {
    google: image("googleSocialIconCompressed.png?21tzkLJ"),
    facebook: image("logo_facebookCompressed.png?3PXGfBq"),
    apple: image("logoAppleCompressed.png?K8WhQl6"),
    create: image("logo_createaccount.png?3TZcjMJ"),
    simpleCircle: icons.simpleCircle,
  },
  icons,
} as const;
