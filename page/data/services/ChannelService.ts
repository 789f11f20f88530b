import type { CommunicationService } from "../model/integrations";
import {
  createCommunicationService,
  deleteCommunicationService,
  updateCommunicationService,
} from "../operations/GraphQLMutations";
import { communicationServicesByWorkspace, getCommunicationService } from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const channels = recordOperations<CommunicationService, "CommunicationService">({
  get: getCommunicationService,
  create: createCommunicationService,
  update: updateCommunicationService,
  delete: deleteCommunicationService,
});

export const ChannelService = {
  createChannel: channels.create,
  updateChannel: channels.update,
  deleteChannel: channels.delete,
  getChannel: channels.get,
  getChannels: listBy<CommunicationService, "CommunicationServicesByWorkspace">(
    communicationServicesByWorkspace,
    "workspaceID",
  ),
};
