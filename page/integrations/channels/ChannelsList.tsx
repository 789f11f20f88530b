/*
 * Configures a record section that lists the workspace's messaging channels and opens
 * `ChannelEditor` for a new or a stored one. `newValues` hands out the same `newChannel` object
 * each time, so it must not be changed in place. Stored records go through `valuesOf`, which fills
 * in "sms" and "twilio" only when a record has neither type nor provider.
 */
import { deletionTextsOf, RecordSection } from "@page/controls/records/RecordSection";
import { ChannelService } from "@page/data/services/ChannelService";
import { wholeList } from "@page/data/services/recordOperations";
import { ChannelEditor } from "./ChannelEditor";
import { type ChannelValues, newChannel, valuesOf } from "./ChannelValues";

/**
 * The cells that `rowOf` returns follow this order, so a column is added or removed in both.
 */
const headers = [
  { title: "ID", width: 0.00001 },
  { title: "Name", width: 0.25 },
  { title: "Description", width: 1, isSecondary: true, onPhone: "secondLine" },
  { title: "Channel", width: 0.25, isSecondary: true },
  { title: "Actions", width: 0.1, isAction: true },
] as const;

/**
 * Made once at module level, so its identity does not change between renders.
 */
const loadChannels = wholeList(ChannelService.getChannels);

/** The accounts with which agents send and receive messages. */
export const ChannelsList = () => (
  <RecordSection<"channels", ChannelValues>
    name="channels"
    load={loadChannels}
    loadingCaption="Loading channels..."
    headers={headers}
    rowOf={({ id, name, description, channel }) => ({
      id,
      name: name || " ",
      description: description || "No description provided",
      channel: channel?.toUpperCase() || " ",
      actions: " ",
    })}
    mainActionLabel="Edit"
    emptyCaption="ChannelsSubCaption"
    newValues={() => newChannel}
    valuesOf={valuesOf}
    renderEditor={(editor) => <ChannelEditor {...editor} />}
    editorTitles={{ edit: "channelEditTitle", create: "channelCreationTitle" }}
    savedCaption="channelCreationSuccessCaption"
    saveFailedCaption="channelCreationFailedCaption"
    isReadAgainAfterSave
    deletionTexts={deletionTextsOf("channels")}
    deleteRecord={({ id }) => ChannelService.deleteChannel(id)}
    deletedCaption="Channel deleted"
    deletionFailedCaption="Channel could not be deleted"
  />
);
