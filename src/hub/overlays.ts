/**
 * What each overlay is shown with: `undefined` for nothing, `Params | undefined` when it also opens
 * without. Its component takes `Params & OverlayProps`, and adds its line in its own file:
 *
 *     declare module '@/hub/overlays' {
 *       interface OverlayParams {
 *         [Overlays.PromptDialog]: PromptDialogParams;
 *       }
 *     }
 */
export interface OverlayParams {}

export type OverlayName = keyof OverlayParams;

/** What the host adds to the params of every overlay that it draws. */
export type OverlayProps = {
  /** False on the first render, so that a sheet can slide in. */
  visible: boolean;
  /** Sheets may pass on anything, but only a record has an effect. */
  onDismiss: (options?: DismissOptions | boolean | null) => void;
  /** True on all hosts but the first, whose sheets do not dim the overlay below them again. */
  multiOverlay: boolean;
};

/** The params of an overlay whose component has a type for all its props. */
export type WithoutHostProps<Props> = Omit<Props, keyof OverlayProps>;

type OwnParams<Id extends OverlayName> = [OverlayParams[Id]] extends [undefined]
  ? unknown
  : NonNullable<OverlayParams[Id]>;

/** What a caller hands over. */
export type ShowParams<Id extends OverlayName> = OwnParams<Id> & {
  /** Called when the user dismisses the overlay, not when `hide` removes it. */
  onDismiss?: () => void;
};

/** What the overlay's component can count on. */
export type OverlayInputs<Id extends OverlayName> = OverlayProps &
  (undefined extends OverlayParams[Id] ? Partial<OwnParams<Id>> : OwnParams<Id>);

/**
 * "push" (the default) stacks, or replaces a top entry of the same id; "reset" leaves this one
 * only.
 */
type Mode = 'push' | 'reset';

export type OverlayRequest<Id extends OverlayName = OverlayName> = Id extends unknown
  ? undefined extends OverlayParams[Id]
    ? { id: Id; mode?: Mode; params?: ShowParams<Id> }
    : { id: Id; mode?: Mode; params: ShowParams<Id> }
  : never;

/** An overlay that hosts a component also takes that one's props, which only the caller knows. */
export type OverlayUpdate<Id extends OverlayName> = 'ScreenComponent' extends keyof OwnParams<Id>
  ? Record<string, unknown>
  : Partial<ShowParams<Id>>;

export type DismissOptions = {
  /** Removes every overlay of the host. */
  hideAll?: boolean;
  /** Also removes the overlay below if it is one of these, because it has served its purpose. */
  origins?: readonly OverlayName[];
};

/** An overlay for code that treats all of them alike. */
export type ShownOverlay = {
  id: OverlayName;
  mode?: Mode;
  params?: { onDismiss?: () => void; props?: object; [name: string]: unknown };
};

export type OpenOverlay = ShownOverlay & {
  /** Stays the same while it is open, whatever new params it gets. */
  showing: symbol;
};

export type OverlayManagerHandle = {
  show: <Id extends OverlayName>(request: OverlayRequest<Id>) => void;
  hide: (options?: DismissOptions) => void;
  /**
   * Call it before something that the user did not open from here comes to the front. A form that is
   * open then waits, with all that was typed and chosen, until he is back on its screen.
   */
  setFormsAside: () => void;
  /** Call it when that may have been on the form's own screen, which then stays in front. */
  returnForms: () => void;
  /** Gives the top overlay fresh inputs, if it is the named one. */
  updateParams: <Id extends OverlayName>(id: Id, values: OverlayUpdate<Id>) => void;
  /** The stack as last drawn, bottom first. */
  activeOverlays: readonly OpenOverlay[];
};
