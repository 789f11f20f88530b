/*
 * Shows the card in its states: ready, with a footer, disabled, with long texts, with an info
 * icon, with a menu and without a header.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppCard, type AppCardProps } from "./AppCard";

/**
 * The empty `onCardPress` is enough to make the cards pressable and to give them their keyboard
 * button.
 */
const size = { cardWidth: 240, cardHeight: 140, style: { margin: 0 }, onCardPress: () => {}, isHoverable: true };
/**
 * `props` comes after `size`, so a story can override the shared values.
 */
const Card = (props: AppCardProps) => <AppCard {...size} {...props} />;

export const Ready = () => (
  <Card heading="Sandbox" shadowColor="transparent">
    <AppText>12 members</AppText>
  </Card>
);
export const Shadow = () => <Card heading="Atlas research" subHeading="Supplier terms" footerHeading="Owner" />;
export const Disabled = () => <Card heading="Harbour" subHeading="Setting up" disabled />;
/**
 * Heading and subheading are limited to two lines each.
 */
export const LongTexts = () => (
  <Card
    heading="Contracts, price rises and notice periods of all suppliers in the northern region"
    subHeading="Summarises an account before a meeting: open offers, contacts, last conversations and complaints"
    subHeadingIcon={Assets.icons.agent}
    subHeadingIconSize={14}
  />
);
/**
 * Without `isMenuAvailable`, the right icon gets a tooltip. Its text also becomes the icon's
 * accessible label.
 */
export const Info = () => (
  <Card
    heading="Contract reviewer"
    rightIconDisplayed
    rightIconName={Assets.icons.info}
    rightIconPopupContent="Finds dates, price rises and liabilities in supplier contracts and says which of them need a decision."
  />
);
export const WithMenu = () => (
  <Card
    heading="Contract reviewer"
    leftIconDisplayed
    leftIconName={Assets.icons.agent}
    rightIconDisplayed
    rightIconName={Assets.icons.option}
    isMenuAvailable
    menuOptions={[
      { id: "edit", label: "Edit" },
      { id: "delete", label: "Delete" },
    ]}
  />
);
/**
 * An empty heading without a subheading drops the header row. The button's label defaults to the
 * heading, so it has to be given here.
 */
export const WithoutHeader = () => (
  <Card heading="" accessibilityLabel="New Agent">
    <AppText>New Agent</AppText>
  </Card>
);
