import { ApiEndpointField } from "./ApiEndpointField";

export const Post = () => <ApiEndpointField path="agents" />;
export const Delete = () => <ApiEndpointField path="agents" method="DELETE" showSimpleText />;
export const Patch = () => <ApiEndpointField path="agents" method="PATCH" showSimpleText />;
