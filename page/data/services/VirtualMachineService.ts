import type { VirtualMachine } from "../model/integrations";
import { createVirtualMachine, deleteVirtualMachine, updateVirtualMachine } from "../operations/GraphQLMutations";
import { getVirtualMachine, virtualMachinesByWorkspace } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const virtualMachines = recordOperations<VirtualMachine, "VirtualMachine">(
  { get: getVirtualMachine, create: createVirtualMachine, update: updateVirtualMachine, delete: deleteVirtualMachine },
  "VirtualMachine",
);

export const VirtualMachineService = {
  createVirtualMachine: virtualMachines.create,
  updateVirtualMachine: virtualMachines.update,
  deleteVirtualMachine: givingRecord(virtualMachines.delete),
  getVirtualMachinesByWorkspaceID: listBy<VirtualMachine, "virtualMachinesByWorkspace">(
    virtualMachinesByWorkspace,
    "workspaceID",
  ),
};
