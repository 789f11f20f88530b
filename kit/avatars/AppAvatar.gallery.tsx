import { AppAvatar } from "./AppAvatar";
import { AppAvatarList } from "./AppAvatarList";

const people = ["Ada Lovelace", "Support Desk", "Marketing", "Grace Hopper", "Élodie Durand", "abc", "J"];

export const Names = () => <AppAvatarList namesList={people.map((label) => ({ label }))} wrapperStyle={{ gap: 5 }} />;
export const Nobody = () => <AppAvatar />;
export const Sizes = () => (
  <div style={{ display: "flex", alignItems: "center", gap: 5 }}>
    <AppAvatar label="Ada Lovelace" size={20} />
    <AppAvatar label="Ada Lovelace" size="small" />
    <AppAvatar label="Ada Lovelace" />
    <AppAvatar label="Ada Lovelace" size="large" />
  </div>
);
export const Pressable = () => <AppAvatar label="Ada Lovelace" onPress={() => {}} />;
