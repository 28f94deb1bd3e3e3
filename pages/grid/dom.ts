type Attributes = Record<string, string | number | boolean | undefined>;
type Child = Node | string | null | undefined | false;

type ElementOptions = {
  className?: string;
  text?: string;
  attributes?: Attributes;
  onClick?: (event: MouseEvent) => void;
};

/** Creates an element. Outside data is only ever inserted as text, never as HTML. */
export function create<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  { className, text, attributes = {}, onClick }: ElementOptions = {},
  ...children: Child[]
): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag);
  if (className) element.className = className;
  if (text !== undefined) element.textContent = text;
  for (const [name, value] of Object.entries(attributes)) {
    if (value !== undefined && value !== false) element.setAttribute(name, String(value));
  }
  if (onClick) (element as HTMLElement).addEventListener('click', onClick);
  for (const child of children) if (child) element.append(child);
  return element;
}

/** A button that is an icon; the icons are masks in the style sheet. */
export const createIconButton = (
  icon: string,
  label: string,
  onClick?: (event: MouseEvent) => void,
): HTMLButtonElement =>
  create('button', {
    className: `icon-button icon-${icon}`,
    attributes: { type: 'button', 'aria-label': label },
    onClick,
  });
