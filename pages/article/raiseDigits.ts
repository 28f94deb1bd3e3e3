import { writeDigits } from '@/utils/writeDigits';

/** Writes footnotes and powers without their tags: what is copied would say "106" for "10⁶". */
export function raiseDigits(text: ParentNode) {
  for (const element of text.querySelectorAll('sup, sub')) {
    // There are no such letters.
    if (/\p{L}/u.test(element.textContent)) continue;
    const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
      node.nodeValue = writeDigits(node.nodeValue ?? '', [element.localName]);
    }
    element.replaceWith(...element.childNodes);
  }
}
