import {
  type CSSProperties,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { keepOffControls } from "./keepOffControls";
import css from "./ToastProvider.module.css";
import { toastDefaults } from "./toastDefaults";

type ToastPlace = "top" | "center" | "bottom";

export interface ToastOptions {
  /** A toast replaces an earlier one with the same id. For example, a success replaces the failure before it. */
  id?: string;
  type?: "success" | "info" | "warning" | "danger" | "error";
  placement?: ToastPlace;
  position?: ToastPlace;
  duration?: number;
  showTitle?: boolean;
}

export interface ToastHandle {
  /** Shows a text, or the translation of a key. Returns the toast's id. */
  show(message: string, options?: ToastOptions): string;
  /** Hides a toast. An id that is not on screen is ignored. */
  hide(id: string): void;
  /** For example when the person for whom the toasts were meant has signed out. */
  hideAll(): void;
}

interface Toast extends ToastOptions {
  id: string;
  message: string;
  endsAt: number;
}

interface ToastHost extends ToastHandle {
  take(toasts: Toast[]): void;
}

const ToastContext = createContext<ToastHost | null>(null);
let lastToastNumber = 0;

export interface ToastProviderProps {
  children?: ReactNode;
  placement?: "top" | "bottom";
  duration?: number;
  animationDuration?: number;
  offset?: number;
  renderToast?: typeof toastDefaults.renderToast;
}

/** Shows the toasts of the components inside it. When it is unmounted, an outer provider shows the remaining ones. */
export function ToastProvider({
  children,
  placement = toastDefaults.placement,
  duration = toastDefaults.duration,
  animationDuration = toastDefaults.animationDuration,
  offset = toastDefaults.offset,
  renderToast = toastDefaults.renderToast,
}: ToastProviderProps) {
  const outerHost = useContext(ToastContext);
  const [toasts, setToasts] = useState<Toast[]>([]);
  const running = useRef(new Map<string, { toast: Toast; timer: number }>());

  const latestOuterHost = useRef(outerHost);
  latestOuterHost.current = outerHost;
  const isGone = useRef(false);

  const host = useMemo<ToastHost>(() => {
    function hide(id: string) {
      // The toast may have moved to the outer provider.
      if (!running.current.has(id)) return latestOuterHost.current?.hide(id);
      window.clearTimeout(running.current.get(id)?.timer);
      running.current.delete(id);
      setToasts((shown) => shown.filter((toast) => toast.id !== id));
    }
    function take(taken: Toast[]) {
      // A form may show a toast after its window was closed.
      if (isGone.current) return latestOuterHost.current?.take(taken);
      for (const toast of taken) {
        const timer = window.setTimeout(() => hide(toast.id), Math.max(0, toast.endsAt - Date.now()));
        running.current.set(toast.id, { toast, timer });
      }
      setToasts((shown) => [...shown, ...taken]);
    }
    function show(message: string, options: ToastOptions = {}) {
      lastToastNumber += 1;
      const id = options.id ?? `toast-${lastToastNumber}`;
      hide(id);
      take([{ ...options, id, message, endsAt: Date.now() + (options.duration ?? duration) }]);
      return id;
    }
    function hideAll() {
      for (const id of [...running.current.keys()]) hide(id);
      latestOuterHost.current?.hideAll();
    }
    return { show, hide, hideAll, take };
  }, [duration]);

  useEffect(() => {
    const entries = running.current;
    isGone.current = false;
    return () => {
      isGone.current = true;
      const remaining = [...entries.values()];
      for (const { timer } of remaining) window.clearTimeout(timer);
      entries.clear();
      if (remaining.length > 0) latestOuterHost.current?.take(remaining.map(({ toast }) => toast));
    };
  }, []);

  const hostAt = (place: ToastPlace) => {
    const shown = toasts.filter((toast) => (toast.placement ?? toast.position ?? placement) === place);
    if (shown.length === 0) return null;
    const style = {
      [place === "center" ? "top" : place]: place === "center" ? "45%" : offset,
      "--toast_animation": `${animationDuration}ms`,
      "--toast_from": place === "top" ? "-20px" : "20px",
    } as CSSProperties;
    return (
      <div
        className={css.host}
        style={style}
        ref={(host) => {
          if (host && place === "bottom") keepOffControls(host);
        }}
      >
        {shown.map((toast) => (
          <div key={toast.id} className={css.entry} role={toast.type === "danger" ? "alert" : "status"}>
            {renderToast(toast)}
          </div>
        ))}
      </div>
    );
  };

  return (
    <ToastContext value={host}>
      {children}
      {toasts.length > 0 &&
        createPortal(
          <>
            {hostAt("top")}
            {hostAt("center")}
            {hostAt("bottom")}
          </>,
          document.body,
        )}
    </ToastContext>
  );
}

const silentHost: ToastHandle = { show: () => "", hide: () => {}, hideAll: () => {} };

/** Shows toasts through the nearest `ToastProvider`. */
export const useToast = (): ToastHandle => useContext(ToastContext) ?? silentHost;
